/*
 * Handles the slots beside the hero: choosing a member, changing between fighters and assistants,
 * replacing, filling and dragging. Changes to a formation are requests; the slots are drawn again
 * when the reply or update arrives. The chosen hero is carried across such a refresh by
 * lastSelectHeroId, so handlers set it before they call DoRefresh. Changes of the own formation
 * pass through switches, bars and cooldowns before anything is sent.
 */
#include "common/Formations.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"
#include "features/heroes/formation/NewMemberGreeting.h"
#include "features/heroes/formation/SwitchHeroPageParam.h"
#include "features/heroes/UIFormationPage.h"
#include "features/heroes/views/FormationSubBase.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableFormationInfoBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/red_points/RedPointCheckMethod.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/tweens/UGUITweens.h"

using Point = msg::RedPointType;
static constexpr auto fighters = BattleORSubMember::BattleMem, assistants = BattleORSubMember::SubMember;

static void ShowGlobalTip(std::string key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(std::move(key)); }
static bool IsSwitchOpen(ModuleSwitchType type) { return SwitchManager::Instance().GetSwitchStatesBySwitchType(type); }

// Choosing.

void UIFormationPage::ChangeHeroSelect(std::shared_ptr<IFormationHero> slot, int index) {
  // The slot is stored before anything is refreshed, and lastSelectHeroId before the cell is
  // looked up by it. An empty slot gives id 0 and leaves the model as it was.
  CurBattleHero = std::move(slot);
  const auto hero = CurHero();
  lastSelectHeroId = hero ? hero->heroId : 0;
  RefreshTab();
  SetHeroModel(hero);
  if (auto* cell = GetFormationScrollCell(lastSelectHeroId)) cell->SelectFrame();
  // Red points, the guide and the noted choice concern the player's own formation only.
  if (formationStyle != FormationStyle::SELF) return;
  ResetRedPoints(index);
  CheckPromotionGuide();
  Note([this](UIFormationPageParam& param) { param.lastSelectHeroId = lastSelectHeroId; });
}

// What waits for this hero, on the tabs where it waits. For heroes of other formations nothing does.
void UIFormationPage::ResetRedPoints(int slotIndex) {
  // Each type is that of the first slot, and the others follow by index: slot 2 uses
  // HERO_ONE_LEVEL_UP + 2. The types of one kind must therefore stay consecutive, in the order of
  // the slots.
  static constexpr std::pair<FormationType, int> firstPoints[] = {
      {FormationType::LevelUp, Point::HERO_ONE_LEVEL_UP},      {FormationType::Equipt, Point::HERO_ONE_CAN_EQUIP},
      {FormationType::Skill, Point::HERO_ONE_SKILL_LEVEL_UP},  {FormationType::Break, Point::HERO_ONE_BREACH},
      {FormationType::Surpass, Point::HERO_ONE_STAR},          {FormationType::Promote, Point::HERO_ONE_PROMOTE},
      {FormationType::URIntensify, Point::HERO_ONE_UR_STAR_UP}};
  const bool isOwn = slotIndex >= 0 && slotIndex < soltArrays.Count();
  for (const auto& [tab, first] : firstPoints) {
    // The buttons are found by the value of the tab, so their order has to match FormationType.
    Node& button = tabButtonCells[std::to_underlying(tab)].node;
    if (isOwn) PinRedPoint(button, first + slotIndex);
    if (auto* point = button.GetBelow<RedPointComponent>(true)) point->node.SetActive(isOwn);
  }
}

// Clicks the cell of the wanted hero, else the first visible one that is filled. Passing 0 asks
// for no hero in particular. If all are empty, nothing is chosen.
void UIFormationPage::ClickDefaultHero(int heroId) {
  UIFormationScrollCell* cell = GetFormationScrollCell(heroId);
  for (size_t i = 0; !cell && i < soltArrays.size(); ++i) {
    if (soltArrays[i].node.Active() && soltArrays[i].IsFilled()) cell = &soltArrays[i];
  }
  if (cell) cell->ClickBattleHero(curFormation);
}

UIFormationScrollCell* UIFormationPage::GetFormationScrollCell(int heroId) const {
  for (UIFormationScrollCell* cell : soltArrays) {
    // Hidden cells are passed over, and IsFilled comes before the hero is read, since an empty
    // cell has none.
    if (cell->node.Active() && cell->IsFilled() && cell->Hero()->heroId == heroId) return cell;
  }
  return nullptr;
}

void UIFormationPage::RefreshSelfPanelSlot() {
  if (formationSubPage) formationSubPage->RefreshSelfPanelSlot();
}

bool UIFormationPage::GetSlotFunctionOpenStatus(int slotIndex) {
  // The index counts from 0 and the question is about a number of heroes, so slot 3 asks whether a
  // fourth may join. False keeps the question silent, as this is also asked while merely filling
  // places.
  return !CommonMethod::AddHeroToFormaiton(slotIndex + 1, false);
}

std::string UIFormationPage::GetCanBreakHeroCellUIPosName() const {
  for (const UIFormationScrollCell* cell : soltArrays) {
    const auto& hero = cell->Hero();
    // Looks for the first hero above rare who has never broken through and has the level for
    // breach 1. The name of the cell's node is returned, or an empty text if there is none.
    if (hero && hero->heroQuality != msg::HeroQuality::rare && hero->breachLevel == 0 &&
        hero->level >= CommonMethod::GetBreachLevel(*hero, 1))
      return cell->node.Name();
  }
  return "";
}

// Fighters and assistants. The button of the kind that is shown goes on to the next formation, the other one changes
// the kind.

void UIFormationPage::SlideIn() {
  constexpr float secondsOfSlide = 0.25f, secondsApart = 0.04f;
  for (size_t i = 0; i < soltArrays.size(); ++i) {
    // Each slot starts 0.04 seconds after the one above it in the list: slot 5 sets off after 0.2
    // seconds and arrives after 0.45.
    Tweener::Begin<UGUITweenPosition>(soltArrays[i].node, Vec3{-300, 0, 0}, Vec3{}, secondsOfSlide,
                                      secondsApart * static_cast<float>(i), Tweener::Method::EaseOut,
                                      Tweener::Style::Once);
  }
}

void UIFormationPage::SetMemberType(BattleORSubMember kind) {
  memberType = kind;
  Note([kind](UIFormationPageParam& param) { param.members = kind; });
  battleMark.SetActive(kind == fighters);
  subMark.SetActive(kind == assistants);
}

void UIFormationPage::ShowMembers(BattleORSubMember kind) {
  // The kind has to be set before the refresh, which is to show the members of that kind.
  SetMemberType(kind);
  SlideIn();
  DoRefresh();
  if (curPageTab) curPageTab->ResetLayout();
}

void UIFormationPage::ClickBattleButton() {
  // Coming back to the fighters is allowed for every style; going on to the next formation only
  // for the own one.
  if (memberType == assistants) return ShowMembers(fighters);
  if (formationStyle == FormationStyle::SELF) OnChangeFormationHero();
}

void UIFormationPage::ClickSubButton() {
  const bool isOwn = formationStyle == FormationStyle::SELF;
  // With fighters shown, this leads to the assistants in the own formation and in another
  // player's. In the remaining styles the button does nothing.
  if (memberType == fighters && (isOwn || formationStyle == FormationStyle::OTHER)) return OnSwitchSubMember();
  if (isOwn) OnChangeSubFormationHero();
}

void UIFormationPage::OnSwitchSubMember() {
  if (!curFormation) return;
  // The first slot stands for all: if it is empty, the formation counts as having no assistants.
  const auto first = First(curFormation->subBattleHeros);
  const bool isEmpty = !first || !first->battleHero;
  // The own formation has to pass more steps: the switch, then a level that grants assistant
  // slots, then a free hero if nobody is placed yet. An empty one ends in the offer to choose, so
  // the tip further down is reached for other players' formations only.
  if (formationStyle == FormationStyle::SELF) {
    if (!SwitchManager::Instance().GetSwitchStates("HeroAssist")) return ShowGlobalTip("FormationTip_SubIsNotOpen");
    const auto array = Role().GetArrayDataById(curFormation->curArrayId);
    const auto* level = array ? TableFormationInfoBlo::GetFormationLvInfo(array->arrayId, array->CurLevel) : nullptr;
    if (!level) return;
    if (level->assistHeroNum <= 0) return (void)Run(HeroPicker::OfferAssistSlots());
    if (isEmpty && Role().GetSwitchBattleHeros(*curFormation, false).empty())
      return lazyMessage.PushMessage("no_herotoSwitch", TableType::TableText);
    if (isEmpty) return (void)Run(ChooseFirstAssist());
  }
  if (isEmpty) {
    ShowGlobalTip("Sub_Formation_None");
  } else {
    ShowMembers(assistants);
  }
}

Routine UIFormationPage::ChooseFirstAssist() {
  // The formation is tested again after the wait, as it may be gone by the time the player
  // answers.
  if (!co_await Confirm(T("GoToSub_Tips")) || !curFormation) co_return;
  // Begins the path Choosing, Sent, None. OnSwitchSubHeroFinish moves it to Sent when the choice
  // goes to the server, and FormationUpdateSolt takes the update that follows as the sign to show
  // the assistants.
  firstAssist = FirstAssist::Choosing;
  HeroPicker::OpenForAssist(curFormation, First(curFormation->subBattleHeros));
}

void UIFormationPage::OnSwitchSubHeroFinish(const std::shared_ptr<FormationData>& formation) {
  if (!formation) return;
  CommonMethod::UpdateFormation(*formation, formation->curArrayId);
  // Only a choice begun by ChooseFirstAssist leads to Sent. After an ordinary replacement the page
  // stays with the kind it shows.
  firstAssist = firstAssist == FirstAssist::Choosing ? FirstAssist::Sent : FirstAssist::None;
}

void UIFormationPage::FormationUpdateSolt() {
  const bool hasFirstAssist = firstAssist == FirstAssist::Sent && memberType == fighters;
  // An update without a first assistant waiting, or with the assistants already in view, is a
  // plain refresh.
  if (!hasFirstAssist) return DoRefresh();
  firstAssist = FirstAssist::None;
  ShowMembers(assistants);
}

void UIFormationPage::OnChangeFormationHero() {
  if (HeroPicker::IsBarred()) return;
  if (!IsSwitchOpen(ModuleSwitchType::Switch_Formations))
    return SwitchManager::Instance().SwitchConditionLimitPopTip(ModuleSwitchType::Switch_Formations);
  if (!changeFormationBtnCd->CanClick()) return;
  // The cooldown starts only when a request really goes out; a click stopped above does not use it
  // up.
  changeFormationBtnCd->ResetCD();
  CommonMethod::SetNextFormationServer();
}

void UIFormationPage::OnChangeSubFormationHero() {
  if (HeroPicker::IsBarred()) return;
  if (!SwitchManager::Instance().GetSwitchStates("HeroAssist")) return ShowGlobalTip("FormationTip_SubIsNotOpen");
  if (!changeSubFormationBtnCd->CanClick()) return;
  changeSubFormationBtnCd->ResetCD();
  CommonMethod::SetNextSubFormationServer();
}

void UIFormationPage::ReceiveFightFormaitonData(const msg::SCFormationSetCurrentIndex&) {
  // The hero chosen before belonged to the former formation, so the choice is dropped before the
  // refresh.
  lastSelectHeroId = 0;
  SlideIn();
  DoRefresh();
}

// Changing heroes.

void UIFormationPage::UISwitchFormationHero(int heroId) {
  lastSelectHeroId = heroId;
  RefreshTab();
}

// A guest may have taken the chosen slot, and is the one to look at then.
void UIFormationPage::OnDemoHeroChange() {
  if (const auto hero = CurHero()) lastSelectHeroId = hero->heroId;
  DoRefresh();
}

void UIFormationPage::OnClickChangeHero() {
  if (!IsSwitchOpen(ModuleSwitchType::Switch_RankSwitch))
    return SwitchManager::Instance().SwitchConditionLimitPopTip(ModuleSwitchType::Switch_RankSwitch);
  if (formationStyle != FormationStyle::SELF || !curFormation || HeroPicker::IsBarred()) return;
  // Asked before the picker opens, so that the player gets a message and not an empty list.
  if (Role().GetSwitchBattleHeros(*curFormation, false).empty())
    return lazyMessage.PushMessage("no_herotoSwitch", TableType::TableText);
  if (memberType == assistants)
    return HeroPicker::OpenForAssist(curFormation, std::dynamic_pointer_cast<SubBattleHeroData>(CurBattleHero));
  HeroPicker::OpenForBattle(*curFormation, std::dynamic_pointer_cast<BattleHeroData>(CurBattleHero), recHeroId);
}

void UIFormationPage::OnClickDemoHerList() {
  if (!IsSwitchOpen(ModuleSwitchType::Switch_DemoHeroSwitch))
    return SwitchManager::Instance().SwitchConditionLimitPopTip(ModuleSwitchType::Switch_DemoHeroSwitch);
  if (curFormation) HeroPicker::OpenForTrial(*curFormation, std::dynamic_pointer_cast<BattleHeroData>(CurBattleHero));
}

// Fills the empty places with the strongest who are free, as far as there is room. A formation takes one UR hero only.
void UIFormationPage::OneKeyUpdateFormation() {
  if (!Account().isClassicServer || !curFormation) return;
  const auto isUltraRare = [](const std::shared_ptr<HeroData>& hero) {
    return hero->heroQuality == msg::HeroQuality::ultrarare;
  };
  Heroes free = Role().GetSwitchBattleHeros(*curFormation, false);
  // Strongest first; heroes of equal power keep their order.
  std::ranges::stable_sort(free, std::greater(), &HeroData::GetFightPower);
  const auto changed = curFormation->Clone();  // the server has to agree
  bool hasUltraRare = std::ranges::any_of(changed->GetAllBattleHeros(), isUltraRare);
  for (const BattleSlot& slot : changed->battleHeros) {
    if (slot->battleHero) continue;
    // The count grows with each hero placed, so room is asked for anew. With three fighters the
    // index is 3, which asks for a fourth.
    if (!GetSlotFunctionOpenStatus(changed->GetBattleHeroCount())) break;
    // Once a UR hero is in, the others are passed over. If UR heroes of 9000 and 8500 and another
    // hero of 8000 are free, an empty formation takes the 9000 and then the 8000.
    const auto next = std::ranges::find_if(free, [&](auto& hero) { return !hasUltraRare || !isUltraRare(hero); });
    if (next == free.end()) break;
    hasUltraRare = hasUltraRare || isUltraRare(*next);
    slot->SetBattleHero(*next);
    // Taken out so that nobody is placed twice. This comes last, because erasing makes the
    // iterator invalid.
    free.erase(next);
  }
  CommonMethod::UpdateFormation(*changed, changed->curArrayId);
}

// Two change places when one is dragged onto the other. The server decides; until then both are where they were.

void UIFormationPage::DragItemBegin(UIFormationScrollCell& cell) {
  // Null for an empty slot or a formation that is not the player's own; the two methods below then
  // leave the cell where it is.
  dragged = formationStyle == FormationStyle::SELF && cell.IsFilled() ? &cell : nullptr;
}

void UIFormationPage::DragIteming(UIFormationScrollCell& cell, const PointerEvent& event) {
  // There is no point if the pointer can't be mapped onto the group; the cell then waits for the
  // next movement.
  const auto point = dragged == &cell ? ScreenToLocal(*group->rect, event.position, event.pressCamera) : std::nullopt;
  if (!point) return;
  Vec3 place = cell.node.Position();
  // Only the height follows the pointer. It goes from the group's space back to world space, and
  // the cell keeps its own x and z.
  place.y = group->ToWorld({0, point->y, 0}).y;
  cell.node.SetPosition(place);
}

void UIFormationPage::DragItemEnd(UIFormationScrollCell& cell, const PointerEvent& event) {
  // The drag is over in any case, even if the call comes from a different cell.
  if (std::exchange(dragged, nullptr) != &cell) return;
  constexpr float reach = 50;
  const auto heightOf = [&](const UIFormationScrollCell& each) { return group->ToLocal(each.node.Position()).y; };
  // Measured before the cell is put back, since afterwards the height of the drop would be lost.
  const float height = heightOf(cell);
  cell.node.rect->SetAnchored({});
  if (event.brokenOff) return;
  for (const UIFormationScrollCell* target : soltArrays) {
    // The first filled slot within 50 of the drop is taken. With slots at 100 and 0, a drop at 40
    // is 60 away from one and 40 from the other, so it changes places with the slot at 0.
    if (target == &cell || !target->IsFilled() || std::abs(heightOf(*target) - height) > reach) continue;
    return SendChangeFormation(cell.SlotIndex(), target->SlotIndex());
  }
}

void UIFormationPage::SendChangeFormation(int curPos, int targetPos) {
  // Both kinds count their slots alike, so the message has to say which is meant.
  if (memberType == assistants) {
    Ask(msg::CSExchangeAssistPos{.curPos = curPos, .targetPos = targetPos});
  } else {
    Ask(msg::CSExchangeFormationPos{.curPos = curPos, .targetPos = targetPos});
  }
}

void UIFormationPage::ReciveExchangeFormation(const msg::SCExchangeFormationPos& reply) {
  const auto formation = Role().GetCurFormationData();
  // The target place is where the dragged hero is after the exchange, so the choice goes along
  // with that hero.
  KeepChosen(formation ? formation->GetHeroBySoltIndex(reply.targetPos) : nullptr);
}

void UIFormationPage::ReciveExchangeAssist(const msg::SCExchangeAssistPos& reply) {
  const auto formation = Role().GetCurFormationData();
  KeepChosen(formation ? formation->GetSubHeroBySoltIndex(reply.targetPos) : nullptr);
}

void UIFormationPage::KeepChosen(const std::shared_ptr<IFormationHero>& slot) {
  const auto hero = slot ? slot->GetBattleHeroWithDemo() : nullptr;
  // An empty place keeps the former choice. The slots are drawn again in either case.
  if (hero) lastSelectHeroId = hero->heroId;
  DoRefresh();
}

// A new member of the current formation says something, unless somebody has just done so.

void UIFormationPage::HandlerFormationChange(int formationId, const std::vector<int>& addHeroIds,
                                             const std::vector<int>&) {
  const auto formation = Role().GetCurFormationData();
  // Changes of formations other than the current one pass without a greeting.
  if (formation && formation->formationId == formationId) GreetAsNewMembers(addHeroIds);
}

void UIFormationPage::ReFreshSkillRedPoint(SkillOnData*, int, int) { RedPointCheckMethod::CheckHeroSkillRedPoint(); }
