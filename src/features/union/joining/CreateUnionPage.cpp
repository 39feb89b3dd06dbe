/*
 * Founds a union with the name typed in, against a price the player has to confirm. Create runs
 * through its checks from the cheapest to the one that asks the server, and each failed check ends
 * it with a tip or the switch's own message. UnionManor is told to enter the union only when the
 * reply carries the new union's data.
 */
#include "features/union/joining/CreateUnionPage.h"

#include "common/SceneChecks.h"
#include "data/player/StaticData.h"
#include "features/union/joining/UnionNames.h"
#include "features/union/manor/UnionManor.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableUnionInfoBlo.h"
#include "ui/effects/UIEffectManager.h"

static PageClass<CreateUnionPage> createUnionPageEntry{"CreateUnionPage", PopUp};

Routine CreateUnionPage::Create() {
  // The same type picks the price from the table and is sent with the request, so the two have to
  // agree.
  constexpr int usualType = 1;
  if (CommonMethod::SceneTypeExistSafe_Unsafe()) co_return Tip(T("FieldFreedAreaTips"));
  const std::string name = inPutText->GetText();
  if (!IsUnionNameFitting(name)) co_return Tip(T("input_some_Chars"));
  const auto& switches = SwitchManager::Instance();
  if (!switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Union)) {
    co_return switches.SwitchConditionLimitPopTip(ModuleSwitchType::Switch_Union);
  }
  const auto cost = CommonMethod::ParseItemBaseOne(
      FieldOr(TableUnionInfoBlo::GetUnionScene(usualType), &TableUnionSceneType::createCost, {}));
  // Having exactly the price is enough. Too little closes the page, while a bad name leaves it
  // open for another try.
  if (Root().GetItemCountById(cost.id, cost.type) < cost.num) {
    Tip(T("NotEnoughDiamond"));
    co_return Close();
  }
  const MessageBox question{
      .title = T("Union_Build"), .content = T("CreateUnionCostDes", cost.num), .boxType = BoxType::TwoButtom};
  if (!co_await Confirm(question)) co_return Close();
  const auto founded = co_await Ask(msg::CSCreateUnion{.unionName = name, .unionType = usualType});
  // No reply, or one without a union, leaves the page open with the name still in it.
  if (!founded || !founded->unionBaseInfo) co_return;
  UnionManor::EnterUnion();
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_UnionCreateSuccess);
  Close();
}
