type Query = Partial<Record<string, string>>

/** The rows that a query's `page` and `pageSize` ask for, and how many there are in all. */
export function pageOf<Row>(rows: Row[], query: Query, usualSize = 50) {
  const [page, pageSize] = [Number(query.page) || 1, Number(query.pageSize) || usualSize]
  return { items: rows.slice((page - 1) * pageSize, page * pageSize), total: rows.length }
}

/** The same in the order of `sort` and `order`; the first of the keys when it names none of them. */
export function sortedPage<Row>(rows: Row[], query: Query, keys: (keyof Row & string)[]) {
  const key = keys.find((each) => each === query.sort) ?? keys[0]
  const way = query.order === 'desc' ? -1 : 1
  return pageOf(
    rows.toSorted((one, other) => way * (Number(one[key] > other[key]) - Number(one[key] < other[key]))),
    query,
  )
}
