/** They are no words besides: 李想 is a pupil. */
export const ONLY_SURNAMES =
  '李刘陈赵吴孙郭郑冯邓曹彭袁蒋蔡魏吕沈姚卢姜崔谭汪贾邹孟秦邱薛闫郝龚邵覃廖黎尹唐韦庞樊阮裴詹倪聂耿翟俞卞滕戚穆窦柯冉'

export const SURNAMES = `${ONLY_SURNAMES}王张杨黄周徐胡朱高林何马罗梁宋谢韩于董萧肖程许傅曾苏丁叶阎余潘杜戴夏钟田任范方石熊金陆孔白康毛江史顾侯龙万段雷钱汤易常武乔贺赖文莫`
