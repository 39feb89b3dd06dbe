#include "features/team/heroes/OrganizeTeamPage.h"

#include "data/heroes/HeroData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/equipment/EquipInfoParam.h"
#include "features/team/Events.h"
#include "features/team/page/TeamCovers.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamTools.h"
#include "local_servers/state/Team.h"
#include "queries/TableSailorModelBlo.h"
#include "ui/GlobalLazyMessageManager.h"

static PageClass<OrganizeTeamPage> organizeTeamPageEntry{"OrganizeTeamPage", {.sleeps = true}};

void OrganizeTeamPage::Sample() { Data<TeamData>().UpdateTeam(sample::TeamLedBy(Me().playerId)); }

OrganizeTeamPage* OrganizeTeamPage::Instance() {
  auto* page = PageManager::Instance().GetPage<OrganizeTeamPage>();
  return page && page->IsOpen() ? page : nullptr;
}

void OrganizeTeamPage::DoOpen() {
  QXPage::DoOpen();
  const auto own = TeamTools::GetPlayerDataInTeam();
  if (!own || !own->heroInfo) return Close();
  On(CommonEvent::ON_UPDATE_TEAM_INFO, &OrganizeTeamPage::DoRefresh);
  On(&OrganizeTeamPage::TakeFightValue);
  dropdown->SetOptions({{T("Fight_High2Low"), {}}, {T("Star_High2Low"), {}}, {T("Level_High2Low"), {}}});

  playerName = Me().playerName;
  const msg::TeamHero& hero = *own->heroInfo;
  equips->pressed = {this, &OrganizeTeamPage::OnEquipCellClick};
  equipHeroId = hero.equipmentHeroId > 0 ? int{hero.equipmentHeroId} : int{hero.heroId};
  ForgetFightValues();
  shownHero = Role().GetHeroDataByGuid(hero.heroGuId);
  RefreshCenter();
  DoRefresh();
}

void OrganizeTeamPage::DoRefresh() {
  if (!TeamTools::GetPlayerDataInTeam()) return CloseWithCovers(*this);
  RefreshLeft();
  RefreshRight();
  RefreshBottomEquip();
}

void OrganizeTeamPage::RefreshLeft() {
  heroHeads.Show(Data<TeamData>().CurrentTeam()->members,
                 [](TeamMemberInfo& card, const auto& member) { card.SetData(*member); });
}

void OrganizeTeamPage::RefreshRight() {
  using enum HeroDropDownType;
  auto heroes = Role().GetAllHaveHerosDatas() | std::views::transform([](const auto& hero) { return hero; });
  std::vector<std::shared_ptr<HeroData>> ordered(heroes.begin(), heroes.end());
  const auto rankBy = static_cast<HeroDropDownType>(dropdown->Value());
  std::ranges::stable_sort(ordered, std::greater(), [=](const auto& hero) {
    return rankBy == StarHigh2Low     ? double(hero->star)
           : rankBy == LevelHight2Low ? double(hero->level)
                                      : hero->GetFightPower();
  });
  const auto own = TeamTools::GetPlayerDataInTeam();
  const int brought = own->heroInfo ? int{own->heroInfo->heroId} : 0;
  scrollView.Show(ordered, [=, this](HeroSelectItem& row, const auto& hero) {
    row.chosen = {this, &OrganizeTeamPage::OnChoose};
    row.SetData(hero, shownHero && shownHero->heroGuid == hero->heroGuid, hero->heroId == brought);
  });
}

void OrganizeTeamPage::RefreshCenter() {
  model->ClearModel();
  heroName = shownHero ? shownHero->GetHeroName() : "";
  if (!shownHero) return;
  const auto* row =
      TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(shownHero->heroId, shownHero->GetFashionId());
  if (row) model->SetModel(row->ModelRes, "_town", "UI");
}

void OrganizeTeamPage::RefreshBottomEquip() {
  const auto wearer = Role().GetHeroData(equipHeroId);
  if (!wearer || !wearer->isHave) return;
  equips->Show(*wearer);
  RefreshHeroFightValue();
}

void OrganizeTeamPage::RefreshHeroFightValue() {
  if (!shownHero) return;
  const auto known = heroFightValueCache.find({shownHero->heroId, equipHeroId});
  if (known != heroFightValueCache.end()) return ShowFightValue(known->second);
  Ask(msg::CSGetHeroTeamFight{.heroId = shownHero->heroId, .equipmentHeroId = equipHeroId});
}

// But for that of the hero whom the player brings: the team is told of it.
void OrganizeTeamPage::ForgetFightValues() {
  heroFightValueCache.clear();
  const auto own = TeamTools::GetPlayerDataInTeam();
  if (!own || !own->heroInfo) return;
  const msg::TeamHero& hero = *own->heroInfo;
  const int wearerId = hero.equipmentHeroId > 0 ? int{hero.equipmentHeroId} : int{hero.heroId};
  heroFightValueCache[{hero.heroId, wearerId}] = hero.fightValue;
}

void OrganizeTeamPage::TakeFightValue(const msg::SCGetHeroTeamFight& reply) {
  heroFightValueCache[{reply.heroId, reply.equipmentHeroId}] = reply.fight;
  if (shownHero && shownHero->heroId == reply.heroId && equipHeroId == reply.equipmentHeroId)
    ShowFightValue(reply.fight);
}

void OrganizeTeamPage::ShowFightValue(int64_t value) {
  fightValue = fmt::format("{} {}", T("CombatEffectiveness"), value);
}

void OrganizeTeamPage::OnChoose(const std::shared_ptr<HeroData>& hero) {
  const bool isOther = hero != shownHero;
  shownHero = hero;
  equipHeroId = hero->heroId;
  if (isOther) RefreshCenter();
  RefreshRight();
  RefreshBottomEquip();
}

// The hero whom the player brings already changes at once; any other one waits for the confirmation.
void OrganizeTeamPage::WearEquipmentOf(int heroId) {
  equipHeroId = heroId;
  const auto own = TeamTools::GetPlayerDataInTeam();
  if (own && own->heroInfo && shownHero && own->heroInfo->heroId == shownHero->heroId &&
      own->heroInfo->equipmentHeroId != heroId)
    TeamMsg::CSChangeTeamHeroEquipment(heroId);
}

void OrganizeTeamPage::OnBtnEquipClick() { OpenPage("EquipmentSchemePage"); }

void OrganizeTeamPage::OnEquipCellClick(int index) {
  const auto wearer = Role().GetHeroData(equipHeroId);
  const Equips worn = wearer ? wearer->GetAllEquips() : Equips();
  if (const auto piece = At(worn, index))
    OpenPage("EquipInfoPage",
             EquipInfoParam{.equipGuid = piece->equipUid, .openType = EquipPageOpenType::PageWithOKBtn});
}

void OrganizeTeamPage::OnBtnConfirmClick() {
  const auto own = TeamTools::GetPlayerDataInTeam();
  if (!own || !own->heroInfo || !shownHero) return Tip(T("Team_Please_Slect_Hero"));
  constexpr int mostOfOneHero = 2;
  const auto bringsIt = [this](const msg::TeamMember& member) {
    return member.heroInfo && member.heroInfo->heroId == shownHero->heroId;
  };
  if (All(Data<TeamData>().CurrentTeam()->members, bringsIt).size() >= mostOfOneHero)
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("Team_MaxSameMember");
  if (shownHero->heroGuid != own->heroInfo->heroGuId) TeamMsg::CSChangeTeamHero(shownHero->heroGuid);
  if (equipHeroId != own->heroInfo->equipmentHeroId) TeamMsg::CSChangeTeamHeroEquipment(equipHeroId);
  Close();
}
