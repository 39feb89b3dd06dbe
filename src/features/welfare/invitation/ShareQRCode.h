#pragma once
#include "engine/templates/Ui.h"
#include "engine/widgets/Image.h"

// The player's invitation as a QR code, for the pictures that they share. What it says is told by the channel.
class ShareQRCode : public Component {
 public:
  static inline bool isReceivedCodeInfo = false;
  static inline std::string QRCodeInfo;

  void OnEnable() override { Draw(); }
  void OnFrame() override;

 private:
  void Draw();
  Vec2 Resolution() const;

  Ui<RawImage> QRIamge{this, "QRIamge"};
  Setting<int> margin{this, "margin", 1};
  Setting<bool> usefixedResolution{this, "usefixedResolution"};  // as large as it is on the screen
  Setting<Vec2> fixedResolution{this, "fixedResolution", Vec2{300, 300}};
  std::string drawn;
};
