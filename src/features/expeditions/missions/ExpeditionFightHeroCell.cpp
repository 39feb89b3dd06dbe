/*
 * Shows one place of a crew, either with its hero or with the sign to add one, and passes a press
 * up to the MissionPage above.
 */
#include "features/expeditions/missions/ExpeditionFightHeroCell.h"

#include "data/common/Qualities.h"
#include "data/player/PlayerRoleData.h"
#include "features/expeditions/missions/MissionPage.h"

static Class<ExpeditionFightHeroCell> expeditionFightHeroCellEntry{"ExpeditionFightHeroCell"};

void ExpeditionFightHeroCell::SetData(int64_t heroGuid) {
  const auto data = Role().GetHeroDataByGuid(heroGuid);
  // A guid that finds no hero looks like an empty place, the same as after LoadNull.
  addBtn.SetActive(!data);
  hero.SetActive(data != nullptr);
  if (!data) return;
  heroIcon->SetData(std::string(data->GetHeroIcon()), TextureType::HERO2D,
                    std::string(CommonMethod::GetHeroQualityFrameName(data->heroQuality)), "");
  starNum = data->star;
  lvNum = T("lv", data->level);
}

void ExpeditionFightHeroCell::LoadNull() {
  addBtn.SetActive(true);
  hero.SetActive(false);
}

void ExpeditionFightHeroCell::OnChoose() { node.GetAbove<MissionPage>()->OnClickChooseHero(); }
