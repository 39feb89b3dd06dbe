/*
 * Shows one union in the list and lets the player apply, withdraw or look at its members. Clicks
 * go to the list page, which sends the requests; when the server has replied, the page calls
 * OnApplyEnd here. That starts Stamp, which plays the change and then brings up the button that
 * now fits. SetItem has to come first, since it sets the page and the id the clicks use.
 */
#include "features/union/joining/UIUnionItemInfo.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/union/hall/UnionMemberListPage.h"
#include "features/union/joining/UIUnionListPage.h"
#include "features/union/joining/UnionNames.h"
#include "ui/tweens/UGUITweens.h"

static Class<UIUnionItemInfo> uiUnionItemInfoEntry{"UIUnionItemInfo"};

void UIUnionItemInfo::SetItem(const msg::UnionBaseInfo& item, UIUnionListPage& list) {
  // A row may be filled anew while a stamp still runs; left alone, that would later bring up a
  // button meant for the previous union.
  stamping.Stop();
  page = list;
  unionId = item.unionId;
  unionName = ShownUnionName(item.unionName);
  presidentName = ChatMarkup::OfName(item.presidentName);
  unionSceneType = "【" + T(fmt::format("unionSceneType_{}", item.unionType)) + "】";
  unionLev = T("numberLv", item.unionLev);
  currNum = item.curMember;
  maxNum = fmt::format("/{}", item.maxMember);
  unionNotice = ChatMarkup::OfMessage(item.unionDeclaration);
  isApplyed = item.isApply != 0;
  const bool isMember = Me().IsJionUnion();
  // Outsiders see one of these two buttons, depending on whether they have applied; members see
  // neither, but get the member list instead.
  applyBtn.SetActive(!isMember && !isApplyed);
  cancleBtn.SetActive(!isMember && isApplyed);
  memberListBtn.SetActive(isMember);
  for (const auto* stamp : {&applydAni, &cancleAni}) stamp->SetActive(false);
}

void UIUnionItemInfo::OnApply() { page->OnApply({unionId}); }
void UIUnionItemInfo::OnCancleApply() { page->OnCancleApply(unionId); }
// The name goes on as shown here, with the server's number if ShownUnionName added one.
void UIUnionItemInfo::OnMemberList() { OpenPage<UnionMemberListPage>({unionId, unionName->GetText()}); }

void UIUnionItemInfo::OnApplyEnd(bool isApply) {
  // A second confirmation of the same application is ignored, so the stamp does not play twice. A
  // withdrawal always goes on.
  if (isApply && std::exchange(isApplyed, isApply)) return;
  isApplyed = isApply;
  stamping.Stop();
  stamping = Run(Stamp(isApply));
}

// The form is filled in and the button to withdraw it comes up; or both go again.
Routine UIUnionItemInfo::Stamp(bool isApply) {
  constexpr float seconds = 0.5f;
  // Both buttons stay hidden until the stages are over, so nothing can be clicked in between.
  for (const auto* button : {&applyBtn, &cancleBtn}) button->SetActive(false);
  const Ui<Node>* stages[] = {&applydAni, &cancleAni};
  // Applying shows applydAni, then cancleAni, each growing from 0 to 1. Withdrawing runs the other
  // way round, each shrinking from 1 to 0. At half a second a stage, either takes about one
  // second.
  if (!isApply) std::swap(stages[0], stages[1]);
  for (const Ui<Node>* stage : stages) {
    stage->SetActive(true);
    auto& tween =
        Tweener::Begin<UGUITweenScale>(**stage, Vec3::one * (isApply ? 0.f : 1.f), Vec3::one * (isApply ? 1.f : 0.f),
                                       seconds, 0, EaseMethod::Linear, Tweener::Style::Once);
    co_await tween.Ended();
    stage->SetActive(false);
  }
  (isApply ? cancleBtn : applyBtn).SetActive(true);
}
