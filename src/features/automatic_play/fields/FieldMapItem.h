#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "features/automatic_play/fields/FieldPreViewData.h"
#include "ui/pictures/TextureKit.h"

// One field in a list to choose from. A closed one can be chosen too, and says so.
class FieldMapItem : public Component {
 public:
  void InitData(const FieldWorldMapData& item, Callback<void(const FieldWorldMapData&)> refreshOneMap);
  void Choose() { toggle->SetOn(true); }

 private:
  void OnValueChangedEvent(bool isOn);

  Ui<TextureKit> mapKitIcon{this, "mapKitIcon"};
  Ui<Text> mapName{this, "mapName"}, mapViewLevel{this, "mapViewLevel"};
  Ui<Node> lockobj{this, "lockobj"};
  Ui<Toggle> toggle{this, "toggle", &FieldMapItem::OnValueChangedEvent};
  FieldWorldMapData cacheData;
  Callback<void(const FieldWorldMapData&)> ClickCallback;
};
