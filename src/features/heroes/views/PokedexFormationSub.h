#pragma once
#include "features/heroes/views/FormationSubBase.h"

// The collection, whose heroes are leafed through.
class PokedexFormationSub : public FormationSubBase {
 public:
  using FormationSubBase::FormationSubBase;

  void NextHeroInfo() { ShowHero(pokedexIndex + 1); }
  void PreviousBtn() { ShowHero(pokedexIndex - 1); }

  void DoRefresh() override {}
  std::shared_ptr<HeroData> GetCurHeroData() const override;

 protected:
  FormationType DoOpen() override;
  bool HasTab(FormationType type, const HeroData* hero) const override;

 private:
  void ShowHero(int index);
  const FormationPokedexHeroInfo* Current() const { return At(param.pokedexHeroInfos, pokedexIndex); }

  int pokedexIndex = -1;
};
