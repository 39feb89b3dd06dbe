#pragma once
#include "features/social_zone/pictures/UrlImage.h"

// The small pictures of a mood. A press shows them in full; without any it is hidden.
class MoodPictures : public Component {
 public:
  void OnCreate() override;
  void Show(std::vector<std::string> images);

 private:
  UiList<UrlRawImage> urlImages{this, "urlImages", 4};
  std::vector<std::string> addresses;
};
