/*
 * Fills the rows for unions and for war times, and passes presses on through the callbacks given
 * with the data. Both kinds of union row share ShowUnion, which resets every mark; the enemy
 * version then switches on its own.
 */
#include "features/union_fight/pages/war/DeclareWarItem.h"

#include "base/Find.h"
#include "data/common/ChatMarkup.h"
#include "tables/TableTextBlo.h"
#include "tables/TableUnionSeaFightTime.h"

static Class<DeclareWarItem> declareWarItemEntry{"DeclareWarItem"};
static Class<DeclareWarTimeItem> declareWarTimeItemEntry{"DeclareWarTimeItem"};

template <class Info>
void DeclareWarItem::ShowUnion(const Info& info, bool isTarget, ChoseAct act) {
  // The pick is stored now because a press hands over this copy, not the server's record.
  shown = {info.uid, info.sid, ChatMarkup::OfName(info.uName)};
  choseAct = std::move(act);
  unionName = shown.name;
  unionServer = "-" + T("Template_ServerName", shown.server);
  unionLevel = T("Template_Level", info.lv);
  unionScore = int{info.score};
  HasDeclareState.SetActive(false);
  TimeLoseState.SetActive(false);
  ChosenTargetState.SetActive(isTarget);
  Forget();
}

void DeclareWarItem::SetDeclareItem(const msg::BrifeUnionInfo& info, bool isTarget, ChoseAct act) {
  ShowUnion(info, isTarget, std::move(act));
  winRate = fmt::format("{}%", info.winRate);
}

void DeclareWarItem::SetDeclareEnemyItem(const msg::EnemyUnionInfo& info, int currentTimeId, bool isTarget,
                                         ChoseAct act) {
  using enum msg::DeclareState;
  ShowUnion(info, isTarget, std::move(act));
  // The field that holds a percentage in the other lists holds a plain number here.
  winRate = int{info.winTimes};
  // The target's row shows neither of these marks. For other rows the second needs a matching time
  // as well: timeId 2 with currentTimeId 3 leaves it off.
  HasDeclareState.SetActive(!isTarget && info.isDeclared == BEEN_DECLARED);
  TimeLoseState.SetActive(!isTarget && info.isDeclared == HAS_DECLARED && info.timeId == currentTimeId);
}

void DeclareWarItem::OnClickChoseTarget(bool isOn) {
  if (isOn) choseAct(shown);
}

std::string DeclareWarTimeItem::GetTimeStr(int timeId) {
  return std::string(FieldOr(tableUnionSeaFightTimeDao.GetById(timeId), &TableUnionSeaFightTime::timeStr, ""));
}

void DeclareWarTimeItem::Show(int timeId, Callback<void(int)> act) {
  timeID = timeId;
  ClickTimeAct = std::move(act);
  TimeText = GetTimeStr(timeId);
}
