/*
 * Runs the cooking workshop with its cook, its tabs and its list of dishes. UpdateList sorts the
 * dishes by level, shows the tabs up to the highest one and starts at level 1, and ShowDishes
 * lists what the chosen level offers. Starting a dish runs animation and effects for as long as
 * ShowResult is told to wait, and OnMakeEndAction removes them again.
 */
#include "features/equipment/crafting/workshops/UIMakeFood.h"

#include "common/Sounds.h"
#include "features/shops/NpcShopPageParam.h"

static PageClass<UIMakeFood> uIMakeFoodEntry{"UIMakeFood"};

namespace {
constexpr const char *stoveFire = "workshop/cook_fire", *cookSteam = "workshop/cook_steam_dust",
                     *readyDish = "workshop/dish_sparkle";
constexpr std::string_view ladleHand = "Bip001 R Forearm";
}

void UIMakeFood::LoadModel() { Run(ArriveAtTheStove()); }

Routine UIMakeFood::ArriveAtTheStove() {
  co_await Stand("npc_ship_cook_man", "_anim");
  uiModelKit->PlayAnimation("life01");
}

void UIMakeFood::UpdateList() {
  std::ranges::stable_sort(itemList, {}, [](const auto& dish) { return dish->needSkillLevel; });
  // The last dish has the highest level only because of the sort above.
  highestLevel = itemList.empty() ? 0 : itemList.back()->needSkillLevel;
  // Tab i stands for level i + 1, so a highest level of 3 shows the tabs 0 to 2.
  for (int i = 0; i < tabs.Count(); ++i) tabs[i].node.SetActive(i < highestLevel);
  tabs[0].SetQuiet(true);
  OnClickTab(1);
}

void UIMakeFood::OnClickTab(int level) {
  // Without dishes the highest level is 0, so even the call for level 1 ends here.
  if (level > highestLevel) return;
  chosenLevel = level;
  ShowDishes();
  scrollRect->SetPosition(Axis::Vertical, 1);
}

void UIMakeFood::ShowDishes() {
  const auto dishes = All(itemList, &msg::LifeItem::needSkillLevel, chosenLevel);
  // The stripes run on from the lower levels: with 3 dishes below this level, the first one here
  // counts as number 3 and is dark.
  const auto before =
      std::ranges::count_if(itemList, [this](const auto& dish) { return dish->needSkillLevel < chosenLevel; });
  itemPref.Show(dishes, [&](MakeItem& view, const auto& dish, int index) {
    view.SetItem(dish, skillType);
    view.SetDark((before + index) % 2 == 1);
  });
}

void UIMakeFood::OnStartMakeItem(const MakeResult& result) {
  constexpr float cookingTime = 2.8f;
  Run(Cook(cookingTime));
  ShowResult(result, cookingTime);
}

Routine UIMakeFood::Cook(float seconds) {
  CommonMethod::PlayUIAudio("FoodProduce");
  uiModelKit->PlayAnimation("life02", false);
  SpawnEffect(stoveFire, ladleHand, 2.5f);
  SpawnEffect(cookSteam, {}, 4.5f);
  co_await Seconds(seconds);
  uiModelKit->PlayAnimation("life03");
  SpawnEffect(readyDish);
}

void UIMakeFood::OnMakeEndAction() {
  for (const char* effect : {stoveFire, cookSteam, readyDish}) UnSpawnOne(effect);
  uiModelKit->PlayAnimation("life01");
}

void UIMakeFood::OnShopClick() {
  constexpr int medicineShop = 10, foodShop = 5;
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {medicineShop, foodShop},
                                           .pageNames = {T("MedicineShop"), T("FoodShop")},
                                           .defaultIndex = 1});
}
