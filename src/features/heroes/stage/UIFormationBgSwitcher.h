#pragma once
#include "assets/AssetReference.h"
#include "engine/widgets/Image.h"
#include "framework/effects/CommonEffect.h"

// The picture and the effect behind a hero that come with its outfit. A new picture fades in over the last one.
class UIFormationBgSwitcher : public Component {
 public:
  void OnSwitchHero(int heroId);

  void OnEnable() override;
  void OnDisable() override;

 private:
  void SetBgImage(int id);
  Routine LoadBG(std::string path);
  void SetBgEffect(int id);
  void ClearEffect();

  Ui<RawImage> bgBackRaw{this, "bgBackRaw"}, bgFrontRaw{this, "bgFrontRaw"};
  UiList<Node> effectTsm{this, "effectTsm"};  // where effects can stand
  std::map<std::string, AssetReference> loadedBgPaths;
  std::string targetImgUrl, lastShowedImgUrl;
  std::shared_ptr<CommonEffect> curEff;
  int lastBgId = -1;
};
