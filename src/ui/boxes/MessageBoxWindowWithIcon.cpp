#include "ui/boxes/MessageBoxWindowWithIcon.h"

#include "ui/pictures/ShowPicture.h"

static Class<MessageBoxWindowWithIcon> messageBoxWindowWithIconEntry{"MessageBoxWindowWithIcon"};

void MessageBoxWindowWithIcon::SetTexture(TextureType textureType, const std::string& textureName) {
  ShowPicture(*textureKit, textureType, textureName);
  textureKit->node.SetActive(true);
}

template ClassInfo& ClassInfo::Of<MessageBoxWindowWithIcon>();
