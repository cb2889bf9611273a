export const SAMPLE_PHONE = '13800138000'
export const PHONE_REFUSED = '请输入正确的手机号'

export const isMobileNumber = (phone: string): boolean => /^1[3-9]\d{9}$/.test(phone.trim())
