#pragma once
#include "engine/widgets/Image.h"

// Several pictures, of which one shows: the one whose node has the name asked for.
class MutiImageSwitch : public Component {
 public:
  void Switch(std::string_view imageName);
  void SetMain(std::string_view imageName) { Switch(imageName); }
  Image* GetCurImage() const { return curImage; }  // the last that was shown

  UiList<Image> images{this, "images", 0};

 private:
  Handle<Image> curImage;
};
extern template ClassInfo& ClassInfo::Of<MutiImageSwitch>();
