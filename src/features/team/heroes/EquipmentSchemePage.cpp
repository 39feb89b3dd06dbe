#include "features/team/heroes/EquipmentSchemePage.h"

#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/team/heroes/OrganizeTeamPage.h"

static Class<EquipmentScheme> equipmentSchemeEntry{"EquipmentScheme"};
static PageClass<EquipmentSchemePage> equipmentSchemePageEntry{"EquipmentSchemePage", PopUp};

void EquipmentScheme::SetData(const std::shared_ptr<HeroData>& hero, int score, bool isUsed) {
  heroId = hero->heroId;
  equips->Show(*hero);
  heroName = hero->GetHeroName();
  scoreText = score;
  used.SetActive(isUsed);
  button.SetActive(!isUsed);
}

void EquipmentSchemePage::Sample() {
  OrganizeTeamPage::Sample();
  OpenPage("OrganizeTeamPage");
}

void EquipmentSchemePage::DoOpen() {
  QXPage::DoOpen();
  if (OrganizeTeamPage::Instance()) {
    InitEquips();
  } else {
    Close();
  }
}

void EquipmentSchemePage::InitEquips() {
  const auto* organize = OrganizeTeamPage::Instance();
  const auto wearer = organize ? organize->ShownHero() : nullptr;
  if (!wearer) return;
  std::vector<std::pair<int, std::shared_ptr<HeroData>>> schemes;
  for (const auto& hero : Role().GetAllHaveHerosDatas()) {
    int score = 0, level = 0;
    Equips worn = hero->GetAllEquips();
    std::erase(worn, nullptr);
    for (const auto& piece : worn) {
      score += static_cast<int>(piece->equipScore);
      level = std::max(level, piece->useLevel);
    }
    if (!worn.empty() && wearer->level >= level) schemes.emplace_back(score, hero);
  }
  std::ranges::stable_sort(schemes, std::greater(), [](const auto& scheme) { return scheme.first; });
  sourceEquip.Show(schemes, [=, this](EquipmentScheme& row, const auto& scheme) {
    row.uses = {this, &EquipmentSchemePage::Use};
    row.SetData(scheme.second, scheme.first, scheme.second->heroId == organize->EquipHeroId());
  });
}

void EquipmentSchemePage::Use(int heroId) {
  if (auto* organize = OrganizeTeamPage::Instance()) organize->WearEquipmentOf(heroId);
  InitEquips();
}

template ClassInfo& ClassInfo::Of<EquipmentScheme>();
