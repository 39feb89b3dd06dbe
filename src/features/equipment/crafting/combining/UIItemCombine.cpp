/*
 * Lets the player turn a chosen number of materials into one kind of item. DoOpen finds the recipe
 * by the product's id, and Init reads the costs, shows what is held and limits the selector. Each
 * change of amount goes through SetCostNum, which updates the price and the bound count. OnOk
 * sends the request, and the reply runs Init again because the held amounts have changed.
 */
#include "features/equipment/crafting/combining/UIItemCombine.h"

#include "data/player/StaticData.h"
#include "queries/TableItemBlo.h"
#include "tables/TableItemCombine.h"

static PageClass<UIItemCombine> uIItemCombineEntry{"UIItemCombine", PopUp};

static int64_t Held(const msg::ItemBase& item) { return Root().GetItemCountById(item.id, item.type); }
static std::string NameOfItem(int id) {
  return std::string(FieldOr(TableItemBlo::GetTableItem(id), &TableItem::name, ""));
}
static void ShowHeld(CommonIcon& icon, const msg::ItemBase& item) {
  icon.InitItem(item.id, item.type, Held(item), false);
}

void UIItemCombine::DoOpen() {
  On(&UIItemCombine::SCItemCombine);
  itemId = Params().GetOr(0);
  dict = tableItemCombineDao.GetById(itemId);
  if (dict) Init();
}

void UIItemCombine::Init() {
  // Only the first entry of the list counts. Without a semicolon, find gives npos and substr keeps
  // the whole text.
  need = CommonMethod::ParseItemBaseOne(dict->needItems.substr(0, dict->needItems.find(';')));
  ShowExtraMaterial();
  const msg::ItemBase product{.id = itemId, .type = msg::ItemBaseType::ITEM};
  ShowHeld(*iconLeft, need);
  ShowHeld(*iconRight, product);
  nameLeft = NameOfItem(need.id);
  nameRight = NameOfItem(itemId);

  // The scarcer material sets the limit: 10 held at 3 each allow 3, but 4 extra at 2 each bring it
  // down to 2.
  int64_t most = need.num > 0 ? Held(need) / need.num : 0;
  if (exMaterial.num > 0) most = std::min(most, Held(exMaterial) / exMaterial.num);
  // Capped while still 64 bits wide, so the cast to int cannot overflow.
  selectCtrl->Init(0, static_cast<int>(std::min<int64_t>(most, INT_MAX)));
  if (most > 0) return selectCtrl->Add(1);
  SetCostNum(1);  // where there is too little, it still tells the price
}

// Some gems take one more thing.
void UIItemCombine::ShowExtraMaterial() {
  const auto* gem = TableItemBlo::GetTableGem(itemId);
  exMaterial = gem ? CommonMethod::ParseItemBaseOne(gem->otherCost) : msg::ItemBase();
  // Type 0 means there is no extra material; the plain arrow then takes its place.
  const bool hasExtra = exMaterial.type != 0;
  ExMaterialRoot.SetActive(hasExtra);
  arrow.SetActive(!hasExtra);
  if (!hasExtra) return;
  ShowHeld(*iconExMaterial, exMaterial);
  nameExMaterial = NameOfItem(exMaterial.id);
}

bool UIItemCombine::IsEnough() const {
  return Held(need) >= need.num && (exMaterial.num < 1 || Held(exMaterial) >= exMaterial.num);
}

void UIItemCombine::SetCostNum(int num) {
  selectNumber = IsEnough() ? num : 0;
  combineNum = num;
  costNum = int64_t{num} * need.num;
  bindCount = GetString(num);
}

// How many of the products will be bound: those for which the unbound materials do not last.
std::string UIItemCombine::GetString(int num) const {
  const std::string title = T("Synthetise_Title");
  const int64_t ofBound = GetCombineNum(GetItemBindStyle::GetBinded);
  int64_t bound = num;
  // Bound materials are counted as used first. For 5 products, with bound materials for 2 and
  // unbound for 2, min(2, 5 - 2) = 2 are unbound and 3 are bound.
  if (ofBound < num) bound -= std::min(GetCombineNum(GetItemBindStyle::GetNotBind), num - ofBound);
  return bound < 1 ? title : title + T("Synthetise_Title_bind", bound);
}

int64_t UIItemCombine::GetCombineNum(GetItemBindStyle bind) const {
  int64_t most = INT64_MAX;
  for (const auto* item : {&need, &exMaterial})
    if (item->num > 0) most = std::min(most, Root().GetBindItemCountById(item->id, item->type, bind) / item->num);
  // If neither material set a limit, the start value must not pass for a real count, so it becomes
  // 0.
  return most == INT64_MAX ? 0 : most;
}

void UIItemCombine::OnOk() {
  if (!dict) return;
  if (!IsEnough()) return Tip(T("materialLess"));
  if (selectNumber > 0) Ask(msg::CSItemCombine{.itemId = itemId, .num = selectNumber});
}

void UIItemCombine::SCItemCombine(const msg::SCItemCombine& reply) {
  Tip(T("itemcombineTips", reply.num, NameOfItem(reply.itemId)));
  if (dict) Init();
}
