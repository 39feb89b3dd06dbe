#pragma once
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/pictures/TextureKit.h"

// The common box with a picture.
class MessageBoxWindowWithIcon : public MessageBoxWindow {
 public:
  void SetTexture(TextureType textureType, const std::string& textureName);
  void SetTexutrePos(float x, float y) { textureKit->node.rect->SetAnchored({x, y}); }
  void SetTextureSize(float x, float y) { textureKit->node.rect->SetSizeDelta({x, y}); }

 private:
  Ui<TextureKit> textureKit{this, "textureKit"};
};
extern template ClassInfo& ClassInfo::Of<MessageBoxWindowWithIcon>();
