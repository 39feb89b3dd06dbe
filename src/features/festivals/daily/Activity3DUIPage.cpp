/*
 * Shows activities as a carousel of cards under two tabs, with the rewards of the current card in
 * a panel of their own. DoOpen reads the parameters and asks for the list; the reply sorts the
 * entries into one cache per tab and calls ClickBtn, which fills the carousel. Later tab presses
 * go to ClickBtn directly, without a new request. A selected card arrives as an event at
 * SelectOneItem, which exchanges the reward panel. The tab and the card last seen are kept in
 * Root().choices, so they outlast the page.
 */
#include "features/festivals/daily/Activity3DUIPage.h"

#include "base/Parse.h"
#include "data/activities/FestivalDropData.h"
#include "data/player/StaticData.h"
#include "features/open_sea/Events.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/menu/ExtractButtonGroup.h"
#include "framework/config/GameConfig.h"
#include "protocol/daily.h"
#include "tables/ItemStrings.h"
#include "ui/Events.h"
#include "ui/tweens/UGUITweens.h"

using Module = msg::DailyActivityModuleType;

static PageClass<Activity3DUIPage> activity3DUIPageEntry{"NewActivityPage"};

// A lesson may have asked for a card of the page.
static void OpenActivities() {
  // The exchange clears the wish as it is read, so it steers one opening only and the next press
  // opens the page as usual.
  if (std::exchange(ExtractButtonGroup::JumpToGuide, false)) {
    return OpenPage("NewActivityPage",
                    fmt::format("{},{}", ExtractButtonGroup::JumpToGuideType, ExtractButtonGroup::JumpToGuideIndex));
  }
  // Without such a wish the page starts on the tab SaveCurSelectTab stored last.
  OpenPage("NewActivityPage",
           Activity3DUIPageParam{.type = static_cast<Activity3DType>(Root().choices.curDailySelectType),
                                 .playOpenEffect = true});
}
static const TownAction activitiesAction{"Activity", {}, [] { OpenActivities(); }};

namespace {
// These are entered elsewhere by now.
constexpr int droppedModules[] = {Module::MSEA_TYPE, Module::MAZE_TYPE, Module::EXPEDITION_TYPE};
constexpr int hiddenUnderReview[] = {Module::BLOOD_BATTLE_TYPE, Module::WORLD_PERSON_BOSS_TYPE};

// A module without a pair here gets FestivalDropType::DEFAULT from GetFestivalDropType.
constexpr std::pair<int, FestivalDropType> dropsOfModules[] = {
    {Module::DAILY_PERSON_TASK, FestivalDropType::PERSONAL_TASK},
    {Module::DAILY_TEAM_TASK, FestivalDropType::TEAM_TASK},
    {Module::SOLO_SWEEP_TYPE, FestivalDropType::SOLOSWEEP},
    {Module::SAIL_LOG_TYPE, FestivalDropType::SAILLOG},
    {Module::EXPEDITION_TYPE, FestivalDropType::EXPEDITION},
    {Module::MSEA_TYPE, FestivalDropType::MSEA},
    {Module::BLOOD_BATTLE_TYPE, FestivalDropType::BLOODY_FIGHT},
    {Module::MAZE_TYPE, FestivalDropType::MAZE},
    {Module::WORLD_PERSON_BOSS_TYPE, FestivalDropType::WORLD_BOSS},
    {Module::FIELD_SCENE, FestivalDropType::KILL_MONSTER},
    {Module::BOUNTY_HUNT, FestivalDropType::BOUNTY}};

// The dropped modules are left out in any case, the hidden ones only while AuditTag is 1.
bool IsShown(int module) {
  const bool isUnderReview = GameConfig::AuditTag == 1 && std::ranges::count(hiddenUnderReview, module);
  return !isUnderReview && !std::ranges::count(droppedModules, module);
}
}

void Activity3DUIPage::OnCreate() {
  for (int i = 0; i < tabs.Count(); ++i) {
    // Tabs count from 0 and types from 1: tab 0 stands for type 1, tab 1 for type 2. ClickBtn uses
    // the same shift when it marks the tabs.
    tabs[i].onChange.Add([this, type = static_cast<Activity3DType>(i + 1)](bool isOn) {
      if (!isOn) return;
      // The pointed card belongs to the way the page was opened. Once the player changes tabs, it
      // must no longer decide where the carousel starts or carry the finger.
      ShowNoticeEffect = false;
      pointedModule.reset();
      ClickBtn(type);
    });
  }
}

void Activity3DUIPage::DoOpen() {
  // The handlers are set before the request at the end, and ReadParams runs before it too, because
  // the reply relies on curType and pointedModule.
  On(CommonEvent::ON_DailyActivitySelectOneItem, &Activity3DUIPage::SelectOneItem);
  On(CommonEvent::CLOSE_DailyActivityPage, &Activity3DUIPage::Close);
  On(&Activity3DUIPage::ReciveSCGetDailyActivityList);
  QXPage::DoOpen();
  ReadParams();
  openEffect.SetActive(false);
  Ask(msg::CSGetDailyActivityList{});
}

void Activity3DUIPage::ReadParams() {
  // The members may still hold the values of an earlier opening, and not each branch below sets
  // all of them.
  playOpenEffect = ShowNoticeEffect = false;
  pointedModule.reset();
  int type = std::to_underlying(Activity3DType::DailyTask);
  if (Params().Is<std::string>()) {
    const auto parts = text::Split(Param<std::string>(), ",");
    // "2,11" gives type 2 and module 11, while "2" alone points at no card. A first part that is
    // no number leaves the type at DailyTask.
    type = text::ParseOr(text::Trim(parts[0]), type);
    if (parts.size() > 1) pointedModule = text::Parse<int>(text::Trim(parts[1]));
  } else if (Params().Is<Parameter>()) {
    const auto param = Param<Parameter>();
    type = std::to_underlying(param.type);
    playOpenEffect = param.playOpenEffect;
    ShowNoticeEffect = param.showNoticeEffect;
    if (ShowNoticeEffect) pointedModule = param.moduleType;
  }
  // Any number but that of RemaindTask becomes DailyTask, so curType fits one of the two caches.
  curType =
      type == std::to_underlying(Activity3DType::RemaindTask) ? Activity3DType::RemaindTask : Activity3DType::DailyTask;
  SetParams(Parameter{.type = curType});  // the page comes back without its effects
}

void Activity3DUIPage::ReciveSCGetDailyActivityList(const msg::SCGetDailyActivityList& reply) {
  // Cleared first, so that a second reply replaces the cards and does not add to them.
  cacheDailyTaskList.clear();
  cacheRemaindTaskList.clear();
  for (const auto& info : reply.itemList) {
    if (!info || !IsShown(info->moduleIndex)) continue;
    const bool isDaily = info->activityType == std::to_underlying(Activity3DType::DailyTask);
    (isDaily ? cacheDailyTaskList : cacheRemaindTaskList).push_back(info);
  }
  for (auto* list : {&cacheDailyTaskList, &cacheRemaindTaskList}) {
    // Stable, so entries with equal sort keep the order of the reply.
    std::ranges::stable_sort(*list, {}, [](const auto& info) { return int{info->sort}; });
  }
  ClickBtn(curType);
}

void Activity3DUIPage::ClickBtn(Activity3DType type) {
  // GetCacheList and RememberedCard both go by curType, so the new type is put in before the list
  // is looked at. If that list is empty, the former type comes back and the carousel stays as it
  // is.
  const Activity3DType before = std::exchange(curType, type);
  if (GetCacheList().empty()) {
    curType = before;
    Tip(T("notopenyield"));
  } else {
    InitScrollView();
    openEffect.SetActive(playOpenEffect);
  }
  // Runs after a refusal as well: the pressed toggle has already changed and must go back to the
  // tab that is still shown.
  for (int i = 0; i < tabs.Count(); ++i) tabs[i].SetQuiet(i + 1 == std::to_underlying(curType));
}

void Activity3DUIPage::InitScrollView() {
  constexpr float up = 165, across = 370, acrossForFour = 350;
  const Activities& list = GetCacheList();
  // The remembered card is the start unless the pointed module is in the list. An empty
  // pointedModule equals no index, so the remembered card then stands.
  int start = RememberedCard();
  for (size_t i = 0; i < list.size(); ++i) {
    if (pointedModule == list[i]->moduleIndex) start = static_cast<int>(i);
  }
  scrollView->SetRValue(up, list.size() == 4 ? acrossForFour : across);
  scrollView->ScaleTweenCallback = {this, &Activity3DUIPage::PlayScaleTween};
  scrollView->Show(
      list, [this](MyUGUIEnhanceItem& card, const auto& info, int index) { SetUpCard(card, info, index); }, start);
}

void Activity3DUIPage::SetUpCard(MyUGUIEnhanceItem& card, const DailyActivityEntrance::Activity& info,
                                 int index) const {
  const bool isUnlocked = info->isSysOpen != 0;
  // An unlocked activity counts as open by either flag: isOpen 0 with canEnterSys 1 is enough. A
  // locked one stays shut whatever the flags say, and its card gets sysOpenTip as text.
  const bool isOpen = isUnlocked && (info->isOpen == 1 || info->canEnterSys == 1);
  card.SetInitUIData(info, isOpen, index, isUnlocked ? info->description : info->sysOpenTip);
  card.SetFingleState(ShowNoticeEffect && pointedModule == info->moduleIndex);
}

void Activity3DUIPage::PlayScaleTween(EnhanceItem& card) const {
  constexpr float from = 0.3f, seconds = 0.3f;
  // Read before the card is shrunk, since this is where the tween has to end. A card of scale 0.8
  // starts at 0.24 and grows back to 0.8.
  const Vec3 full = card.node.LocalScale();
  card.node.SetLocalScale(full * from);
  UGUITweenScale::Begin(card.node, seconds, full);
}

// --- what the card in the middle pays

void Activity3DUIPage::SelectOneItem(const std::string& rewards) {
  constexpr float seconds = 0.2f;
  constexpr Vec3 above{0, 90, 0}, below{0, -90, 0};
  // The old panel fades and sinks while the new one comes in from above, so for a moment both
  // exist. The callback keeps its own handle, because curContent already means the new panel by
  // then, and checks it, because the old one may be gone before the tween ends.
  if (curContent) {
    UGUITweenAlpha::Begin(curContent->node, seconds, 0);
    auto& leaving = UGUITweenPosition::Begin(curContent->node, seconds, below);
    leaving.AddOnFinished([panel = Handle(curContent->node)] {
      if (panel) Destroy(panel);
    });
  }
  curContent = rewardRoot.Copy();
  CreateItems(rewards, *curContent);
  curContent->node.SetLocalPosition(above);
  UGUITweenPosition::Begin(curContent->node, seconds, {});
  // Saved at each selection, so the place is known even before the page closes.
  SaveCurSelectTab();
}

// What a festival adds stands in the first place.
void Activity3DUIPage::CreateItems(const std::string& rewards, CommonIconCreateTools& panel) const {
  constexpr size_t most = 3;
  ItemList items = CommonMethod::ParseItemBase(rewards);
  if (items.size() > most) items.resize(most);
  const ItemList drops = Data<FestivalDropData>().GetDropItem(GetFestivalDropType());
  // The drop replaces a reward and is not added: A, B, C with the drop D show as D, B, C. Where
  // there are no rewards, no drop shows either.
  if (!drops.empty() && !items.empty()) items[0] = drops[0];
  panel.SetMain(items);
  // Has to follow SetMain, which gives the panel the icons for these items.
  if (!drops.empty() && !items.empty()) panel.Icons()[0]->Refresh(*drops[0], CommonIcon::LimitedDrop, true);
  for (const auto& icon : panel.Icons()) icon->SetNumberForce(false);
}

FestivalDropType Activity3DUIPage::GetFestivalDropType() const {
  // The cast gives null both when there is no current card and when it is of another kind. Either
  // way the answer is DEFAULT.
  const auto* card = dynamic_cast<const MyUGUIEnhanceItem*>(scrollView->GetCurEnhanceItem());
  const auto* drop =
      card ? Find(dropsOfModules, &std::pair<int, FestivalDropType>::first, card->GetModuleType()) : nullptr;
  return drop ? drop->second : FestivalDropType::DEFAULT;
}

// --- where the player was

int& Activity3DUIPage::RememberedCard() const {
  // Returns a reference, so that InitScrollView can read and SaveCurSelectTab can write through
  // the same choice of field. Each tab has its own.
  auto& choices = Root().choices;
  return curType == Activity3DType::DailyTask ? choices.dailyActivityIndex : choices.dailyRemaindActivityIndex;
}

void Activity3DUIPage::SaveCurSelectTab() {
  Root().choices.curDailySelectType = std::to_underlying(curType);
  RememberedCard() = scrollView->GetCurItemIndex();
}

void Activity3DUIPage::DoClose(bool immediately) {
  // With an empty list there is no card to remember, and saving would overwrite the place kept
  // from before. It comes before the carousel is closed, as the index is read from it.
  if (!GetCacheList().empty()) SaveCurSelectTab();
  scrollView->Close();
  curContent = nullptr;
  QXPage::DoClose(immediately);
}
