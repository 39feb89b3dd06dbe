#pragma once
#include "engine/nodes/Component.h"

// A tile of the fog over the mysterious sea. Its value has a bit for each of its corners that is revealed.
struct FogGridItemData {
  int X = 0, Y = 0, CurrentValue = 0;
  bool isOpened = false;  // its corner towards +x and -z is revealed

  static std::string GenID(int x, int y, bool isOpened, float currentValue);  // with the player's id
  static std::optional<FogGridItemData> ParseId2Data(std::string_view id);
  std::string ToString() const;
  bool operator==(const FogGridItemData&) const = default;
};

class FogGridItem : public Component {
 public:
  FogGridItemData data;
  void LoadImage();  // of its value
  bool isIndexEqual(const FogGridItem& other) const { return data.X == other.data.X && data.Y == other.data.Y; }
  bool isEqual(const FogGridItem& other) const {
    return isIndexEqual(other) && data.CurrentValue == other.data.CurrentValue;
  }
  std::string ToString() const;
  void OnCreate() override;

 private:
  int ToIndex = 0;
};
