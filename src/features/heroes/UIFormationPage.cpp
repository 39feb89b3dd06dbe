/*
 * Opens, closes and resets the hero screen, and holds its entrances and event handlers. DoOpen
 * clears the old state, makes the view for the requested style, lets it set up the heroes and then
 * clicks the tab that the view names. Closing goes through a reminder about empty skill slots when
 * the player's own formation is shown. ResetData runs both on opening and on closing, so no hero,
 * tab or model is carried over.
 */
#include "features/heroes/UIFormationPage.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "data/Events.h"
#include "data/player/PlayerRoleData.h"
#include "engine/device/Preferences.h"
#include "features/formations/Events.h"
#include "features/guide/GuideManagerBase.h"
#include "features/heroes/Events.h"
#include "features/heroes/views/FormationSubBase.h"
#include "features/town/buttons/TownAction.h"
#include "framework/switches/ModuleEntrance.h"
#include "framework/switches/SwitchManager.h"
#include "render/cameras/CameraTools.h"
#include "scene/world_ui/SceneUIManager.h"
#include "ui/boxes/PromptWindows.h"
#include "ui/MessageBoxManager.h"

static PageClass<UIFormationPage> uiFormationPageEntry{"UIFormationPage", {.sleeps = true, .alwaysInMemory = true}};
static const TownAction crewAction{"Team", {}, [] { OpenPage<UIFormationPage>({.style = FormationStyle::SELF}); }};

// "UIFormationPage,3": on that tab.
static UIFormationPageParam OnTab(const ModuleArguments& arguments) {
  // Without arguments the tab is number 0.
  const int tab = arguments.Count() > 0 ? arguments.Number(0) : 0;
  return {.style = FormationStyle::SELF, .type = static_cast<FormationType>(tab)};
}

static const ModuleEntrance heroScreenEntrances[] = {
    {"UIFormationPage", [](const ModuleArguments& arguments) { OpenPage<UIFormationPage>(OnTab(arguments)); }},
    {"UIFormationPageToHero",
     [](const ModuleArguments& arguments) {
       auto param = OnTab(arguments);
       // Whoever uses this entrance has to store the hero's id under this key beforehand.
       param.lastSelectHeroId = ThePreferences().Int("FightPointToHero");
       OpenPage<UIFormationPage>(param);
     }},
    {"UIFormationPageToSecondaryPage",
     [](const ModuleArguments& arguments) {
       auto param = OnTab(arguments);
       // "UIFormationPageToSecondaryPage,3,2" gives tab 3 and secondary page 2. With one argument
       // the parameter's default stays.
       if (arguments.Count() > 1) param.secondaryPageType = arguments.Number(1);
       OpenPage<UIFormationPage>(param);
     }},
};

namespace {
// While the page is seen, so that a talk over it has its own picture.
struct WipesPicture : Component {
  void OnEnable() override { Wipe(true); }
  void OnDisable() override { Wipe(false); }
  static void Wipe(bool isOn) {
    // Without the existence check, hiding the page could ask for an instance that is not there.
    if (CameraTools::Exists()) CameraTools::Instance().SetUICameraInFormationPage(isOn);
  }
};
}

UIFormationPage::UIFormationPage() = default;
UIFormationPage::~UIFormationPage() = default;

void UIFormationPage::OnCreate() {
  // The place in the list becomes the type, so the buttons must be listed in the order of
  // FormationType. The lookup below and those in DoOpen rely on it too.
  for (int i = 0; i < tabButtonCells.Count(); ++i) {
    tabButtonCells[i].clickType = static_cast<FormationType>(i);
    tabButtonCells[i].onClick = {this, &UIFormationPage::ClickFormationType};
  }
  // Both are called "Stars", and a hero has one of them.
  const auto tab = [&](FormationType type) -> Node& { return tabButtonCells[std::to_underlying(type)].node; };
  tab(FormationType::URIntensify).SetIndex(tab(FormationType::Surpass).Index());
  for (UIFormationScrollCell* cell : soltArrays) cell->chosen = {this, &UIFormationPage::ChangeHeroSelect};
}

void UIFormationPage::OnEnable() {
  // Kept so that OnDisable shows again the very node that was hidden here, and skips it if it is
  // gone by then.
  namesOverHeads = SceneUIManager::Instance().UIRoot();
  namesOverHeads->SetActive(false);  // they would show through
}

void UIFormationPage::OnDisable() {
  if (namesOverHeads) namesOverHeads->SetActive(true);
}

void UIFormationPage::DoOpen() {
  // DoReopen comes here without DoClose, so a tab that is still open has to be closed first.
  ResetData();
  QXPage::DoOpen();
  // Opening again without closing must not register the handlers twice. DoClose clears the flag,
  // so the next opening registers them anew.
  if (!std::exchange(isListening, true)) RegisterHandlers();
  const auto param = Params().GetOr(UIFormationPageParam{});
  formationSubPage = FormationSubFactory::GetSubFormation(*this, param.style);
  // A style without a view ends the opening here, with the page still in the state that ResetData
  // left.
  if (!formationSubPage)
    return Log::Error(
        "阵容界面必须传入参数格式： /* FormationStyle.SELF ,FormationType.None */ : /* FormationStyle.OTHER , "
        "List<BattleHeroData> */");

  node.GetOrAdd<WipesPicture>();
  // ResetData has set the style to None. It is set before the steps below, which depend on it for
  // the outfit button and the locks.
  formationStyle = param.style;
  recHeroId = param.recHeroId;
  secondaryPageType = param.secondaryPageType;
  // Remembered for the whole visit: a guide that ran at opening suppresses the skill reminder even
  // if it has ended since.
  isHaveGuide = GuideManagerBase::Running();
  SetMemberType(param.members);
  ResetRedPoints(nobody);
  OpenLeft();
  fashionEquipBtn->SetShowType(formationStyle);
  const auto& switches = SwitchManager::Instance();
  // ShowLock and not SetLock, so a click on the locked tab still reaches ClickFormationType. For
  // the style OTHER the lock is not shown, whatever the switch says.
  tabButtonCells[std::to_underlying(FormationType::Equipt)].ShowLock(
      formationStyle != FormationStyle::OTHER &&
      !switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_EquipTab));
  subButton.SetActive(switches.GetShowSwitchStates("HeroAssist"));
  const bool hasAssistants = formationStyle == FormationStyle::SELF || formationStyle == FormationStyle::OTHER;
  subLock.SetActive(!hasAssistants || !switches.GetSwitchStates("HeroAssist"));

  // The view runs first because it answers with the tab to open. The buttons are then refreshed,
  // and the tab is clicked last.
  const FormationType first = formationSubPage->DoOpen(param);
  RefreshTab();
  ClickFormationType(first);
}

void UIFormationPage::DoReopen() { DoOpen(); }

void UIFormationPage::DoRefresh() {
  QXPage::DoRefresh();
  if (formationSubPage) formationSubPage->DoRefresh();
}

void UIFormationPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  if (curPageTab) curPageTab->OnRemoveCoverPage();
}

void UIFormationPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  ResetData();
  HeroBGChangeCom->ReleaseURBackGround();
  lazyMessage.Clear();
  memberType = BattleORSubMember::BattleMem;
  uiModelKit->node.SetLocalScale(Vec3::one);  // a tab may have made room for itself
  bottomObj.SetActive(true);
  isListening = false;
}

void UIFormationPage::ResetData() {
  // The tab goes first, while the view, the chosen hero and the slots are still there for it to
  // use.
  if (curPageTab) {
    curPageTab->OnPageClose();
    curPageTab->CloseTab();
    curPageTab = nullptr;
  }
  formationSubPage = nullptr;
  formationStyle = FormationStyle::None;
  curSubType = FormationType::None;
  CurBattleHero = nullptr;
  curFormation = nullptr;
  battleHeros.clear();
  subBattleHeros.clear();
  lastSelectHeroId = lastLoadedModelId = 0;
  curModelHeroID = -1;
  firstAssist = FirstAssist::None;
  uiModelKit->ClearModel();
}

void UIFormationPage::RegisterHandlers() {
  // Where no event is named, the handler's parameter type tells which message it takes, such as
  // SCExchangeFormationPos for ReciveExchangeFormation.
  On(&UIFormationPage::ReceiveFightFormaitonData);
  On(&UIFormationPage::ReciveExchangeFormation);
  On(&UIFormationPage::ReciveExchangeAssist);
  On(&UIFormationPage::SCHeroAwakeSwitch);
  On(&UIFormationPage::OnChangeHeroEffectType);
  On(CommonEvent::On_Formation_Hero_Select, &UIFormationPage::UISwitchFormationHero);
  On(CommonEvent::ON_FORMATION_UPDATE_SOLT, &UIFormationPage::FormationUpdateSolt);
  On(CommonEvent::ON_SKILL_EQUIP_CHANGE, &UIFormationPage::ReFreshSkillRedPoint);
  On(CommonEvent::On_FormationReplaceHero, &UIFormationPage::HandlerFormationChange);
  On(CommonEvent::OnSyncHeroBaseProp, &UIFormationPage::ReShowTab);
  On([this](const msg::SCSyncHeroInfo&) {
    RefreshSelfPanelSlot();
    ReShowTab();
  });
  On(CommonEvent::On_SubFormationSwitchHeroFinish, &UIFormationPage::OnSwitchSubHeroFinish);
  On(CommonEvent::On_SubFormationSwitchHero, &UIFormationPage::OnSwitchSubHero);
  On(CommonEvent::REFRESH_UIFORMATIONPAGE, &UIFormationPage::SurpassMaxRefresh);
  On(CommonEvent::ON_DEMO_HERO_CHANGE, &UIFormationPage::OnDemoHeroChange);
}

// The history brings the page back with what is noted.
void UIFormationPage::Note(const std::function<void(UIFormationPageParam&)>& change) {
  // Only the player's own formation is noted. The parameters are copied, changed and set again, so
  // fields that the change does not touch keep their values.
  if (formationStyle != FormationStyle::SELF) return;
  auto param = Params().GetOr(UIFormationPageParam{});
  change(param);
  SetParams(std::move(param));
}

void UIFormationPage::OnCloseBtnClick() {
  // If the reminder appears, the page stays open, and AfterReminder closes it once the player
  // confirms.
  if (!RemindOfEmptySkills()) Close();
}

bool UIFormationPage::RemindOfEmptySkills() {
  const bool isGuided = isHaveGuide || GuideManagerBase::Running();
  // No reminder during a guide, for heroes of other styles, or after the player has ticked it
  // away.
  if (!isCheckHeroSkillOn || isGuided || formationStyle != FormationStyle::SELF) return false;
  std::vector<std::string> names;
  // All heroes with an empty skill slot are gathered first, so two of them give one box with both
  // names.
  for (const auto& hero : Role().GetFormationHeros()) {
    if (hero->IsHaveEmptySkillOnSolt()) names.push_back(hero->GetHeroName());
  }
  if (names.empty()) return false;
  MessageBoxManager::CreateTogglePromptMessageBox(T("SkillTip"), T("SkillEquipTipInfo", text::Join(names, "，")),
                                                  T("NoMoreTipsToday"), false, {this, &UIFormationPage::AfterReminder});
  return true;
}

void UIFormationPage::AfterReminder(MessageBoxButtonType button, bool isTicked) {
  // The tick counts whichever button is pressed. The flag is static, so it outlasts ResetData and
  // the closing of the page.
  if (isTicked) isCheckHeroSkillOn = false;
  if (button == MessageBoxButtonType::Ok) Close();
}
