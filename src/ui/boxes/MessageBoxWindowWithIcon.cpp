#include "ui/boxes/MessageBoxWindowWithIcon.h"

static Class<MessageBoxWindowWithIcon> messageBoxWindowWithIconEntry{"MessageBoxWindowWithIcon"};

void MessageBoxWindowWithIcon::SetTexture(TextureType textureType, const std::string& textureName) {
  textureKit->SetTextureType(textureType);
  textureKit = textureName;
  textureKit->node.SetActive(true);
}

template ClassInfo& ClassInfo::Of<MessageBoxWindowWithIcon>();
