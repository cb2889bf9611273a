/*
 * Runs connectivity tests through one action and keeps the latest outcome under each entry's key.
 * `start` fixes the key, calls `onStart`, then sends the request; success and failure both end in
 * the same map, which `resultOf` reads. An entry without a name shares the key "form".
 */
import { useState } from 'react'
import { errorText } from '#kit/data/errorText.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { aiModelProvidersApi } from '#service/api/aiModelProvidersApi.ts'
import type { ModelProviderEntry } from '../registry.ts'
import { type ProviderTestResult, testFieldsOf, testKeyOf } from './providerForm.ts'

/** The connectivity tests of the form and of the entries, and their results by model name. */
export function useProviderTests(onStart: () => void) {
  const action = useAction()
  const [results, setResults] = useState<ReadonlyMap<string, ProviderTestResult>>(new Map())
  return {
    isBusy: action.busy(),
    runsFor: (entry: ModelProviderEntry) => action.busy(testKeyOf(entry)),
    resultOf: (entry: ModelProviderEntry) => results.get(testKeyOf(entry)),
    clear: () => setResults(new Map()),
    start(entry: ModelProviderEntry) {
      // Taken once at the start, so a result still lands under the tested name if the form is
      // renamed meanwhile.
      const key = testKeyOf(entry)
      // Copies the latest map instead of changing it: React sees a new value, and results stored
      // in between are kept.
      const keep = (result: ProviderTestResult) => setResults((before) => new Map(before).set(key, result))
      onStart()
      action.run(() => aiModelProvidersApi.test(testFieldsOf(entry)), {
        id: key,
        onDone: keep,
        // A request that fails outright becomes an ordinary negative result, so readers need only
        // one way to show it.
        onFailed: (failure) => keep({ ok: false, latencyMs: 0, error: errorText(failure, '连接失败') }),
      })
    },
  }
}

export type ProviderTests = ReturnType<typeof useProviderTests>
