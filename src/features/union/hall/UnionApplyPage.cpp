/*
 * Shows who has applied to join the union and sends the player's decisions. DoOpen takes the
 * applicants from the page's parameter, and accepting one, refusing one or refusing all goes
 * through ApplyOperate. Rows leave the list when the reply arrives and not at the press. The
 * toggle works apart from this and follows isCloseApply.
 */
#include "features/union/hall/UnionApplyPage.h"

#include "data/common/ChatMarkup.h"
#include "data/common/Qualities.h"
#include "data/red_points/RedPointTips.h"
#include "data/union/UnionData.h"
#include "local_servers/state/Things.h"

static Class<UnionApplyCell> unionApplyCellEntry{"UnionApplyCell"};
static PageClass<UnionApplyPage> unionApplyPageEntry{"UnionApplyListPage", SleepingPopUp};

void UnionApplyCell::InitData(const msg::Ref<msg::UnionApplyInfo>& applicant, Operate operate,
                              UnionApplyType applyType) {
  constexpr int rare = 3;
  info = applicant;
  applyCallBack = std::move(operate);
  icon->SetData(info->icon, TextureType::HERO2D, std::string(CommonMethod::GetHeroQualityFrameName(rare)), "");
  playerName = ChatMarkup::OfName(info->nickName);
  playerLv = T("applyFightshow", info->fightPower);
  selectIcon.SetActive(applyType == UnionApplyType::Challenge);
  btnPanel.SetActive(applyType == UnionApplyType::JoinUnion);
}

void UnionApplyCell::Decide(Operation operation) {
  // An id of 0 or less sends nothing; otherwise the single id travels as a list of one, the same
  // form that refusing all uses.
  if (info->id > 0) applyCallBack(operation, {info->id});
}

// Makes a parameter with three sample applicants, for i from 12 to 14, whose ids are therefore 112
// to 114.
UnionApplyParam UnionApplyPage::Sample() {
  UnionApplyParam param{.type = UnionApplyType::JoinUnion};
  for (int i = 12; i < 15; ++i) {
    const auto other = sample::Other(i);
    param.applyList.push_back(msg::UnionApplyInfo{.id = 100 + i,
                                                  .playerId = other.playerId,
                                                  .level = other.level,
                                                  .nickName = other.nickName,
                                                  .icon = other.icon,
                                                  .fightPower = other.fightPower});
  }
  return param;
}

void UnionApplyPage::DoOpen() {
  QXPage::DoOpen();
  On(&UnionApplyPage::ReceiveOperateApply);
  ShowAcceptance();
  const auto param = Param<UnionApplyParam>();
  applyType = param.type;
  // Other types get an empty list whatever the parameter holds, so the page then shows its nobody
  // node.
  applicants = param.type == UnionApplyType::JoinUnion ? param.applyList : std::vector<msg::Ref<msg::UnionApplyInfo>>();
  UpdateApplyInfo();
}

void UnionApplyPage::UpdateApplyInfo() {
  applyInfoItem.Show(applicants, [this](UnionApplyCell& cell, const auto& info) {
    cell.InitData(info, {this, &UnionApplyPage::ApplyOperate}, applyType);
  });
  applyCount = T("UnionApplyListTitle", applicants.size());
  nobody.SetActive(applicants.empty());
  refuseAll.SetActive(!applicants.empty());
}

void UnionApplyPage::ApplyOperate(UnionApplyCell::Operation operation, const std::vector<int64_t>& applyIds) {
  if (applyIds.empty()) return;
  Ask(msg::CSOperateUnionApply{
      .operateApplyType = operation, .unionId = Data<UnionData>().unionId, .applyId = applyIds});
}

void UnionApplyPage::ApplyAefuseAll() {
  std::vector<int64_t> all;
  // The request goes by the id of the application, while the reply is matched by playerId.
  for (const auto& each : applicants) all.push_back(each->id);
  ApplyOperate(UnionApplyCell::Refuse, all);
}

void UnionApplyPage::ReceiveOperateApply(const msg::SCOperateUnionApply& reply) {
  // Removes just the applicants whom the reply names, so the others stay listed after a single
  // decision.
  std::erase_if(applicants, [&](const auto& each) {
    return Find(reply.applyInfos, &msg::UnionApplyInfo::playerId, each->playerId) != nullptr;
  });
  UpdateApplyInfo();
  Ask(msg::CSEnterMeetingHall{.unionId = Data<UnionData>().unionId});  // for the list of members
  // Puts the red point out once the last applicant is gone, and also when the reply names nobody,
  // even if rows are left.
  if (applicants.empty() || reply.applyInfos.empty()) ShowRedPoint(msg::RedPointType::UNION_NEW_APPLY, false);
}

void UnionApplyPage::ShowAcceptance() { toggle = Data<UnionData>().isCloseApply == 0; }

void UnionApplyPage::OnToggleChange(UGUIToggle&, bool value) {
  // The toggle is on while isCloseApply is 0. A value that already agrees with this sends nothing,
  // so ShowAcceptance can set the toggle without starting another switch.
  if (value != (Data<UnionData>().isCloseApply == 0)) Run(SwitchAcceptance());
}

// The server only knows how to turn it round, and may refuse.
Routine UnionApplyPage::SwitchAcceptance() {
  co_await Ask(msg::CSModifyUnionApplyOpen{});
  // Runs whatever the reply was, so the toggle goes back to the stored setting if that has not
  // changed.
  ShowAcceptance();
}
