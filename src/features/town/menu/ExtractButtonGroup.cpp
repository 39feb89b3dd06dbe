/*
 * Lays out the buttons of the town menu and runs the panel that slides in and out. A press in the
 * bar or the menu goes to OnButtonClick, which treats two names itself and passes the rest to
 * ButtonAction. m_isExtract says whether the panel is out; OnExtractButtonClick flips it, moves
 * the panel and switches the red point. The state event and a renewed OnEnable get there too, but
 * only if the state has to change.
 */
#include "features/town/menu/ExtractButtonGroup.h"

#include "features/town/Events.h"
#include "features/town/hud/TownZoom.h"
#include "features/town/SlideAway.h"
#include "framework/config/GameConfig.h"
#include "framework/events/EventManager.h"
#include "platform/PlatformSDK.h"
#include "scene/Events.h"
#include "scene/SceneManager.h"
#include "tables/TableSceneClient.h"
#include "ui/red_points/RedPointComponent.h"

static Class<ExtractButtonGroup> extractButtonGroupEntry{"ExtractButtonGroup"};

namespace {
using enum TownPlace;
using enum msg::RedPointType;

// No scene yet, or one without data, counts as having no world map, so this can be asked before a
// scene is there.
bool HasWorldMap() {
  const auto& scene = SceneManager::Instance().currentScene;
  return scene && scene->SceneData && scene->SceneData->enableWorldMap == 1;
}

// Groups of the tree of red points.
constexpr int crew = 9001, recruiting = 9002, friends = 9003, feats = 9021, training = 9022, unionPoints = 9023,
              expeditions = 9024, trades = 9026, home = 9027;

// The second column is the action name that OnButtonClick receives, so renaming one here means
// renaming its action too. A redPoint is either a group number from above or a RedPointType value.
// The lambdas after `when` read AuditTag when they are called, not when the table is built.
const OwnTownButton menuButtons[] = {
    {Bar, "Team", "crew", "Crew", {.redPoint = crew}},
    {Bar, "Union", "union", "Union", {.feature = "Union", .redPoint = unionPoints}},
    {Bar, "Recruit", "recruit", "Recruit", {.feature = "Recruit", .redPoint = recruiting}},
    {Bar, "Shop", "shop", "Shop", {}},
    {Bar, "Bag", "bag", "Bag", {}},

    {Side, "worldMapButton", "world", "World", {.when = HasWorldMap}},
    {Side, "Copy", "sailing", "Story", {.feature = "Raid"}},
    {Side, "Arena", "arena", "Arena", {.feature = "Arena", .redPoint = ARENA_BATTLE_LOG}},
    {Side, "Yuanzheng", "compass", "Expedition", {.feature = "Expedition", .redPoint = expeditions}},
    {Side, "SeaArea", "wave", "High seas", {.feature = "Kra", .existsWith = "Kra", .redPoint = KRA_PLACE_BOT_AWARD}},

    {Menu, "Task", "quest", "Tasks", {.redPoint = SIDE_TASK}},
    {Menu, "Social", "mail", "Friends", {.redPoint = friends}},
    {Menu, "Achievement", "trophy", "Feats", {.feature = "Achievement", .redPoint = feats}},
    {Menu, "Rank", "rank", "Rankings", {.feature = "Rank"}},
    {Menu, "Title", "medal", "Titles", {.redPoint = NEW_TITLE}},
    {Menu, "Train", "growth", "Training", {.feature = "Train", .redPoint = training}},
    {Menu, "Fashion", "fashion", "Wardrobe", {.existsWith = "DressingRoom"}},
    {Menu, "SoulCard", "cards", "Soul cards", {.feature = "SoulCard", .existsWith = "SoulCard"}},
    {Menu, "Pokedex", "book", "Collection", {.redPoint = POKEDEX_REVIEW}},
    {Menu, "ShipSystem", "ship", "Shipyard", {.feature = "ShipSystem", .existsWith = "ShipSystem"}},
    {Menu, "WarChess", "chess", "War chess", {.feature = "WarChess", .existsWith = "WarChess"}},
    {Menu, "HomeLand", "home", "Home", {.feature = "HomeLand", .existsWith = "HomeLand", .redPoint = home}},
    {Menu, "DealMarket", "market", "Market", {.feature = "Deal", .when = [] { return GameConfig::AuditTag == 0; }}},
    {Menu, "GemstoneExchangeShop", "gem", "Gem trade", {.existsWith = "GemstoneExchangeShop"}},
    {Menu, "Pharmacy", "potion", "Pharmacy", {.feature = "MakeMedicine"}},
    {Menu, "Cooking", "food", "Galley", {}},
    {Menu, "StrongGuide", "power", "Get stronger", {.feature = "StrongGuide"}},
    {Menu, "TinkrelLittleAssistant", "parrot", "Assistant", {.feature = "EastCollapse", .existsWith = "EastCollapse"}},
    {Menu, "Puzzle", "puzzle", "Puzzle", {.feature = "Puzzle", .existsWith = "Puzzle"}},
    {Menu,
     "shareBtn",
     "camera",
     "Share",
     {.when = [] { return GameConfig::AuditTag == 0 && PlatformSDK::CanShare(); }}},
    {Menu, "AllianceFetters", "link", "Bonds", {.existsWith = "AllianceFetters"}},
    {Menu, "UnionSkillTree", "tree", "Skill tree", {.existsWith = "UnionSkillTree"}},
    {Menu,
     "UnionTradeShipPage",
     "cargo",
     "Trade ship",
     {.leads = "TradeFinsh", .existsWith = "ShipTradeSystem", .redPoint = trades}},
    {Menu, "DemoHero", "star", "Guest heroes", {.existsWith = "DemoHeroSwitch"}},
    {Menu, "Food", "parcel", "Provisions", {.existsWith = "Food"}},
    {Menu, "Handbook", "handbook", "Handbook", {.existsWith = "Handbook"}},
    {Menu,
     "NewHandbook",
     "guide",
     "Seafaring",
     {.feature = "NauticalManual", .existsWith = "NauticalManual", .redPoint = msg::RedPointType::NauticalManual}},
    {Menu, "Seaport", "harbour", "Seaport", {.existsWith = "Seaport"}},
    {Menu, "MemoryPhoto", "photo", "Album", {.existsWith = "RememberPhoto"}},
};
}

void ExtractButtonGroup::OnCreate() {
  PinRedPoint(m_up->node, TEAM_MESSAGE);
  if (m_BotTipsAni) m_BotTipsAni->SetEnabled(false);
  m_rightBoxPanel->SetEnabled(false);
  bar->pressed = menu->pressed = [this](const TownButton& button) { OnButtonClick(button.Action()); };
}

void ExtractButtonGroup::OnEnable() {
  buttonAction = ButtonAction(bagBoxCheck);
  On(CommonEvent::ON_PlayerEnterRunState, &ExtractButtonGroup::OnPlayerRun);
  On(CommonEvent::ChangeExtractButtonState, &ExtractButtonGroup::OnChangeButtonState);
  // Only once the group has started: a panel left out is folded in. It has to come before the
  // lines below that read m_isExtract.
  if (started) ResetExtractButtons();
  CheckBagBox();
  m_rightBoxPanel.SetActive(m_isExtract);
  if (GameConfig::AuditTag == 1) {
    for (Node* hidden : auditHideObjs) hidden->SetActive(false);
  }
  redPoint.SetActive(!m_isExtract);
}

void ExtractButtonGroup::CheckBagBox() const {
  if (bagBoxCheck) bagBoxCheck->Check();
}

void ExtractButtonGroup::OnButtonClick(std::string_view name) {
  // This press is dropped, without a tip, while the town is in scale mode.
  if (name == "Social" && TownZoom::isInScaleMode()) return;
  if (name == "Puzzle") return OpenPuzzle();
  buttonAction.CallAction(name, this);
}

void ExtractButtonGroup::OnChangeButtonState(int mark) {
  // Mark 1 asks for the panel to be out, any other value for it to be in. With the panel out, 1
  // changes nothing and 0 toggles it.
  if (m_isExtract != (mark == 1)) OnExtractButtonClick();
}

void ExtractButtonGroup::OnExtractButtonClick() {
  // Flipped first, as both lines below work from the new state.
  m_isExtract = !m_isExtract;
  // The red point stands in for the panel's buttons, so it shows only while the panel is in.
  redPoint.SetActive(!m_isExtract);
  Run(SlideAway(*m_rightBoxPanel, !m_isExtract));
}

void ExtractButtonGroup::ResetExtractButtons() {
  if (m_isExtract) OnExtractButtonClick();
}

// The tips below the pages give way to the higher strip.
void ExtractButtonGroup::RaiseChat(bool up) {
  // The shift is relative, so calls have to alternate: a top offset of 300 goes to 420 and back to
  // 300, but raising twice would give 540. Swapping m_up and m_down leaves just the button for the
  // opposite move on view.
  constexpr float by = 120;
  m_up.SetActive(!up);
  m_down.SetActive(up);
  if (m_BotTipsAni) m_BotTipsAni->Play(up);
  if (m_scrollview) {
    Rect& strip = *m_scrollview->rect;
    strip.SetOffsetMax(strip.OffsetMax() + Vec2{0, up ? by : -by});
  }
  // OnCreate pins this red point to m_up, which is now hidden; raising the strip counts as having
  // seen the messages.
  if (up) ShowRedPoint(msg::RedPointType::TEAM_MESSAGE, false);
}

template ClassInfo& ClassInfo::Of<ExtractButtonGroup>();
