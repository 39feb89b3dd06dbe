/*
 * Answers what the forge shows around a tab, from one constant table. Of turns a type into its
 * entry by position alone, and OfToggle goes from a toggle back to a type, so an entry put in the
 * wrong place would give a tab the frame of another. Exists asks the switches and the config again
 * at each call, so its answer can change while the game runs.
 */
#include "features/equipment/refine/ForgeTab.h"

#include "framework/switches/SwitchManager.h"
#include "tables/TableConfig.h"

namespace {
using enum ForgeTab::Work;

bool IsOpenNow(std::string_view feature) { return SwitchManager::Instance().GetSwitchStates(feature); }

constexpr auto reforges = +[] { return TableConfig::reIdentifyBtnVisibility == 1; };
constexpr auto expands = +[] { return TableConfig::expandHoleSwitch > 0; };
constexpr auto upgrades = +[] { return IsOpenNow("NewEquipUpgrade"); };
constexpr auto enhances = +[] { return IsOpenNow("EquipUpgrade"); };

// In the order of RefineTabType.
constexpr ForgeTab forgeTabs[] = {
    {.view = "RefineTab", .toggle = 0, .hasHammer = true, .gold = true},
    {.view = "GemTab", .toggle = 1, .showsHoles = true},
    {.view = "PunchTab", .toggle = 1, .hasHammer = true, .showsHoles = true, .gold = true},
    {.toggle = 2, .work = Pieces},
    {.toggle = 3, .feature = "Inherit", .work = Pieces, .boundDiamonds = true},
    {.view = "CombineTab", .toggle = 4, .work = Alone},
    {.view = "RecoinTab",
     .toggle = 5,
     .feature = "Reforge",
     .isOffered = reforges,
     .showsHeader = false,
     .boundDiamonds = true,
     .reforgeStones = true},
    {.view = "ExpandHoleTab", .toggle = 6, .feature = "Quench", .isOffered = expands, .expandStones = true},
    {.view = "UpgradeTab",
     .toggle = 7,
     .feature = "NewEquipUpgrade",
     .isOffered = upgrades,
     .hasHammer = true,
     .gold = true},
    {.view = "EnhanceTab",
     .toggle = 8,
     .feature = "EquipUpgrade",
     .isOffered = enhances,
     .hasHammer = true,
     .gold = true},
    {.view = "GemRefineTab", .toggle = 9, .feature = "GemRefine", .work = Alone, .gold = true, .boundDiamonds = true},
    {.view = "PromoteTab",
     .toggle = 10,
     .feature = "EquipPromotion",
     .hasHammer = true,
     .gold = true,
     .boundDiamonds = true},
    {.view = "ResonanceTab",
     .toggle = 11,
     .feature = "EquipResonance",
     .hasHammer = true,
     .gold = true,
     .boundDiamonds = true},
    {.view = "GemCrushTab", .toggle = 12, .feature = "GemDecompose", .work = Alone, .gold = true},
    {.view = "GemGrindTab", .toggle = 13, .feature = "GemCompose", .work = Alone, .gold = true},
};
}

bool ForgeTab::Exists() const {
  // Both conditions are optional. An empty feature skips the switch, and a null isOffered is
  // tested before it would be called.
  return (feature.empty() || SwitchManager::Instance().GetShowSwitchStates(feature)) && (!isOffered || isOffered());
}

const ForgeTab& ForgeTab::Of(RefineTabType type) {
  // A negative type becomes a huge size_t and ends up here as well.
  static constexpr ForgeTab nothing{.work = Alone};
  const auto index = static_cast<size_t>(type);
  return index < std::size(forgeTabs) ? forgeTabs[index] : nothing;
}

RefineTabType ForgeTab::OfToggle(int toggle) {
  // The first match wins: toggle 1 belongs to two entries and gives index 1, GemTab, not PunchTab.
  // A toggle without an entry gives 15, the table's size, which Of answers with its empty entry.
  return static_cast<RefineTabType>(std::ranges::find(forgeTabs, toggle, &ForgeTab::toggle) - std::begin(forgeTabs));
}
