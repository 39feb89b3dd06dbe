/*
 * Works out what the refine levels of a piece add, first as the tables promise it and then with
 * the won properties filled in. GetExtraAtterInfo turns the table rows of a level into entries by
 * way of PromiseOf. GetExtraAtterDicNew starts from that result and overwrites its levels in their
 * order, so levels beyond the won properties keep the promise.
 */
#include "features/equipment/refine/RefinePageTools.h"

#include "base/Find.h"
#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "data/common/Properties.h"
#include "tables/TableEquipExtraAttrRule.h"
#include "tables/TableEquipRefine.h"

namespace {
// One of several rows is drawn, so nobody knows which property it will be; and a value between two bounds is drawn too.
RefinePageTools::Props PromiseOf(const std::vector<TableEquipExtraAttrRule*>& rows) {
  // The placeholder is a single entry, so such a level counts as one property when won ones are
  // dealt out.
  if (rows.size() > 1) return {{.isTableValue = true, .isShowRandom = true, .valueIsShowRandom = true}};
  const auto parts = [](std::string_view cell) { return text::Split(cell, ","); };
  const auto types = parts(rows[0]->attrType), least = parts(rows[0]->attrValueMin),
             most = parts(rows[0]->attrValueMax);
  RefinePageTools::Props props;
  if (types.size() != least.size() || types.size() != most.size()) return props;
  for (size_t i = 0; i < types.size(); ++i) {
    // The bounds are compared as text. With least "10,5" and most "10,8" the first entry shows 10,
    // and the second is marked random with value 0.
    const bool isFixed = least[i] == most[i];
    const double value = isFixed ? text::ParseOr(least[i], 0.0) : 0;
    props.push_back({.isTableValue = true,
                     .valueIsShowRandom = !isFixed,
                     .propValue = msg::PropValue{.propId = text::ParseOr(types[i], 0), .propValue = value}});
  }
  return props;
}
}

RefinePageTools::Levels RefinePageTools::GetExtraAtterInfo(int equipType, int equipId) {
  Levels levels;
  for (const auto* step : tableEquipRefineDao.GetByOneIndex(equipType)) {
    if (step->isAddAttr != 1) continue;
    const auto rows = All(tableEquipExtraAttrRuleDao, &TableEquipExtraAttrRule::equipId, equipId,
                          &TableEquipExtraAttrRule::ruleId, step->addAttrRule);
    if (!rows.empty()) levels.Set(step->refineLevel, PromiseOf(rows));
  }
  return levels;
}

RefinePageTools::Levels RefinePageTools::GetExtraAtterDicNew(const std::vector<msg::Ref<msg::PropValue>>& props,
                                                             int equipType, int equipId) {
  Props won;
  for (const auto& prop : props)
    if (!CommonMethod::GetPropertyName(prop->propId).empty()) won.push_back({.propValue = prop});
  Levels levels = GetExtraAtterInfo(equipType, equipId);
  size_t next = 0, level = 0;
  for (auto& [refineLevel, shown] : levels) {
    const bool isLast = ++level == levels.Size();
    if (next >= won.size()) break;
    // The last level takes whatever is left: with promises of 1 and 2 and four won, the first
    // shows 1 and the last 3. An earlier level that wants more than is left keeps its promise, and
    // next then passes the end, which stops the loop.
    const size_t count = isLast ? won.size() - next : shown.size(), left = won.size() - next;
    for (size_t missing = left; missing < count; ++missing)
      Log::Error("额外属性词条数据数量与表中读取的数量不一样！！！");
    if (count <= left)
      shown.assign(won.begin() + static_cast<long>(next), won.begin() + static_cast<long>(next + count));
    next += count;
  }
  return levels;
}
