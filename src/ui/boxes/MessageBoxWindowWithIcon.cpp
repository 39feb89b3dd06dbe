#include "ui/boxes/MessageBoxWindowWithIcon.h"

static Class<MessageBoxWindowWithIcon> entry{"MessageBoxWindowWithIcon"};

void MessageBoxWindowWithIcon::SetTexture(TextureType textureType, const std::string& textureName) {
  textureKit->SetTextureType(textureType);
  textureKit = textureName;
  textureKit->node.SetActive(true);
}
