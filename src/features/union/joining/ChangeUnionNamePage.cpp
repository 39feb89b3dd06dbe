/*
 * Renames the player's union for a price in items. The page opens with the present name filled in;
 * Rename checks the input, then the price, then asks the server. The local union data changes only
 * after the server has agreed, and the page closes last.
 */
#include "features/union/joining/ChangeUnionNamePage.h"

#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "features/bag/JumpToResource.h"
#include "features/union/joining/UnionNames.h"
#include "queries/TableUnionInfoBlo.h"

static PageClass<ChangeUnionNamePage> changeUnionNamePageEntry{"ChangeUnionNamePage", PopUp};

void ChangeUnionNamePage::DoOpen() {
  QXPage::DoOpen();
  inputField = Data<UnionData>().unionName;
}

Routine ChangeUnionNamePage::Rename() {
  constexpr int usualType = 1;
  const std::string name = inputField->GetText();
  if (name.empty()) co_return Tip(T("UnionNameNotIsNullOrEmpty"));
  if (name == Data<UnionData>().unionName) co_return Tip(T("OldAndNewNameNotSame"));
  if (!IsUnionNameFitting(name)) co_return Tip(T("input_some_Chars"));
  // The price is read from the table row of the usual union type; if there is no such row, an
  // empty price is parsed.
  const auto cost = CommonMethod::ParseItemBaseOne(
      FieldOr(TableUnionInfoBlo::GetUnionScene(usualType), &TableUnionSceneType::modifyUnionNameCost, {}));
  if (Root().GetItemCountById(cost.id, msg::ItemBaseType::ITEM) < cost.num) {
    const MessageBox offer{
        .title = T("Tip"), .content = T("ModifyUnionNameCostTips"), .destorySame = true, .boxType = BoxType::TwoButtom};
    // Too few items: the player is offered the way to the shop, and the renaming ends here
    // whatever the answer.
    if (co_await Confirm(offer)) CommonMethod::JumpToResource("mallshop|16");
    co_return;
  }
  // Without a reply the page stays open and the stored name is untouched.
  if (!co_await Ask(msg::CSModifyUnionName{.unionName = name})) co_return;
  Tip(T("ReUnionNameSuccess"));
  // From now on ShownUnionName tells the name without the server's number.
  Data<UnionData>().isNameRepeated = false;
  Data<UnionData>().unionName = name;
  Close();
}
