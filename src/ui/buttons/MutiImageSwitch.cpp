#include "ui/buttons/MutiImageSwitch.h"

static Class<MutiImageSwitch> mutiImageSwitchEntry{"MutiImageSwitch"};

void MutiImageSwitch::Switch(std::string_view imageName) {
  for (const auto& image : images) {
    const bool shows = image->Sprite() && image->node.Name() == imageName;
    image->node.SetActive(shows);
    if (shows) curImage = image;
  }
}

template ClassInfo& ClassInfo::Of<MutiImageSwitch>();
