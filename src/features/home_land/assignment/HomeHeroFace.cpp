/*
 * Shows a hero's icon, name and energy; ShowEnergy can also be called alone when just the energy
 * has changed.
 */
#include "features/home_land/assignment/HomeHeroFace.h"

#include "queries/TableHeroBlo.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/TableTextBlo.h"

static Class<HomeHeroFace> homeHeroFaceEntry{"HomeHeroFace"};

void HomeHeroFace::Show(int heroId, int fashionId, double energy) {
  heroIcon = TableHeroBlo::GetHeroIcon(heroId, fashionId);
  if (heroName) heroName->SetText(std::string(TableHeroBlo::GetHeroName(heroId)));
  ShowEnergy(heroId, energy);
}

void HomeHeroFace::ShowEnergy(int heroId, double energy) {
  const int most = TableHomeLandBlo::GetHeroMaxEnergyByHeroId(heroId);
  // Kept within the range, so 120 of at most 100 reads 100/100.
  const int left = std::clamp(ToInt(energy), 0, most);
  // Divided as floats: 80 of 100 gives 0.8, where whole numbers would give 0.
  energySlider = static_cast<float>(left) / static_cast<float>(most);
  if (energyText)
    energyText->SetText(energyKey->empty() ? fmt::format("{}/{}", left, most) : T(*energyKey, left, most));
}
