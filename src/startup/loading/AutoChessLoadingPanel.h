#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

struct ACPlayerData;

// How far one player of an auto-chess match has loaded.
class ACLoadingItem : public Component {
 public:
  void UpdateItem(std::shared_ptr<const ACPlayerData> player);

 private:
  void OnFrame() override;
  void ShowProgress();

  Ui<Image> slider{this, "slider"}, maskSlider{this, "maskSlider"};
  Ui<Text> playerName{this, "playerName"}, perValue{this, "perValue"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Node> effectRoot{this, "effectRoot"};
  Setting<float> speed{this, "speed", 0.3f};
  std::shared_ptr<const ACPlayerData> data;
  double curValue = 0;
  bool effectInit = false;
};
extern template ClassInfo& ClassInfo::Of<ACLoadingItem>();

// What the loading screen shows before an auto-chess match: all its players.
class AutoChessLoadingPanel : public Component {
 public:
  void InitACLoadingPanel();
  Ui<RawImage> rawImage{this, "rawImage"};

 private:
  Cell<ACLoadingItem> acItem{this, "acItem"};
  Ui<Node> itemRoot{this, "itemRoot"};
};
extern template ClassInfo& ClassInfo::Of<AutoChessLoadingPanel>();
