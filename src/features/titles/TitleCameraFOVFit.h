#pragma once
#include "base/Fields.h"
#include "engine/cameras/Camera.h"
#include "ui/screen/UIAutoSizeManager.h"

struct TitleCameraFOVSet {
  UIAutoSizeRatioType Size = UIAutoSizeRatioType::None;  // flags
  float FOV = 60;
  using Fields = FieldList<&TitleCameraFOVSet::Size, &TitleCameraFOVSet::FOV>;
};

// Opens a page's camera as wide as the shape of the screen asks for.
class TitleCameraFOVFit : public Component {
 public:
  const TitleCameraFOVSet* FindSuitableFOVSet() const;
  void OnStart() override;

 private:
  Setting<std::vector<TitleCameraFOVSet>> Sets{this, "Sets"};
};
