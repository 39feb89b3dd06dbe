#pragma once
#include "engine/templates/Ui.h"
#include "render/capture/ScreenShotTool.h"
#include "ui/pages/Page.h"

// One scrolling part of the screen that a long picture would take in.
struct UILongScreenshotGeneratorData {
  std::vector<Handle<Node>> hideObj;
  Handle<Node> screenshotObj;
  bool endIsShow = false;
};

// The places of a feature that the game does without: nothing is pictured, and nobody is called back.
class UILongScreenshotGenerator : public Component {
 public:
  Setting<int> jpgQuality{this, "jpgQuality"}, waitTime{this, "waitTime"};
  Setting<bool> usePNG{this, "usePNG"};
  Setting<std::string> savePath{this, "savePath"};

  void StartLongScreenshot(const std::vector<UILongScreenshotGeneratorData>&, Callback<void(const std::string&)>) {}
};

struct UILongScreenshotGeneratorSharingPageData {
  std::shared_ptr<const Surface> texture2D;
  std::string path;
  int screenshotCount = 0;
};

class UILongScreenshotGeneratorSharingPage : public Page {
 public:
  using Parameter = UILongScreenshotGeneratorSharingPageData;
};
