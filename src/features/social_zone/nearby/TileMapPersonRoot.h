#pragma once
#include "engine/widgets/Button.h"
#include "features/social_zone/nearby/TileMapDrag.h"
#include "protocol/social_zone.h"
#include "ui/pictures/TextureKit.h"

// A player on the map.
class TileMapPersonCell : public Component {
 public:
  void Show(const msg::Ref<msg::SCNearPerson>& person);
  void SetSelect(bool isOn) { select.SetActive(isOn); }
  LatLon Place() const;
  int64_t PlayerId() const { return data ? data->userInfo->userId : 0; }
  Callback<void(int64_t playerId)> onPress;

 private:
  void OnClickHead() { onPress(PlayerId()); }

  Ui<Button> headbtn{this, "headbtn", &TileMapPersonCell::OnClickHead};
  Ui<TextureKit> head{this, "head"};
  Ui<Node> same{this, "same"}, nosame{this, "nosame"}, select{this, "select"};  // same: of the player's own server
  msg::Ref<msg::SCNearPerson> data;
};

// All players that were found on a map, and the own place. They keep their size while the map is stretched.
class TileMapPersonRoot : public Component {
 public:
  void Follow(TileMapDrag& shown) { map = shown; }
  void Add(const std::vector<msg::Ref<msg::SCNearPerson>>& found);
  void ReleaseDict();
  void PlaceAll();
  void SetSelect(int64_t playerId);

  static constexpr LatLon MyLat{116.397668, 39.903787};  // nothing on this device knows where it is

 private:
  void OnPress(int64_t playerId);

  Cell<TileMapPersonCell> mapPerson{this, "mapPerson"};
  Ui<Node> my{this, "my"};
  Handle<TileMapDrag> map;
  std::vector<msg::Ref<msg::SCNearPerson>> people;
  int64_t curSelectPlayer = 0;
};
