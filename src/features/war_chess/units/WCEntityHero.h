#pragma once
#include "base/Callback.h"
#include "features/war_chess/units/WCEntityBase.h"

class ModelRenderKit;

// The model of a piece, until the battle has made its own.
class WCEntityHero : public WCEntityBase {
 public:
  using OnLoaded = Callback<void(Node* model)>;  // none: it has no picture

  void SetData(int itsHeroId, OnLoaded then);
  int GetHeroId() const { return heroId; }
  void Load();
  void UnLoad() override;
  void OnHeroLoaded();  // that of the battle, which takes this one's place for good

 private:
  Routine LoadAndShow();

  int heroId = 0;
  bool isBattleHeroLoaded = false;
  OnLoaded OnWCHeroLoaded;
  Handle<ModelRenderKit> modelRenderKit;
};
extern template ClassInfo& ClassInfo::Of<WCEntityHero>();
