#pragma once
#include "engine/drawing/Surface.h"
#include "framework/core/Singleton_Enjin.h"

enum class ShareType { INVITE_CODE, RECRUITE, POSE_SCREENSHOT };
enum class ShareResult { ShareMomentsSuccess, ShareFrientSuccess, ShareCancel, ShareFailed };

struct ShareResultInfo {
  ShareType shareType;
  ShareResult shareResult;
};

struct ShareArg {
  Callback<void(const ShareResultInfo&)> callBack{};
  ShareType shareType = ShareType::INVITE_CODE;
  std::optional<Area> ShareRect{};  // in pixels from the bottom left; else the whole screen
};

// Hands a picture of the screen to the channel's share dialog, one at a time.
class ScreenShotTool : public Singleton_Enjin<ScreenShotTool> {
 public:
  void ShareIamge(ShareArg arg);
  void ScreenShotCallback(const std::string& screenShotResult);  // the channel calls it by name
  static std::string FilePath();

  static void GenQRCode(int width, int height, const std::string& qrInfo, int margin,
                        const Callback<void(std::shared_ptr<Surface>)>& onProcessDone);
  // None for what no code can hold. Larger than asked where its modules need that.
  static std::shared_ptr<Surface> GenerateQRImage(const std::string& content, int width, int height, int margin);

  void OnFrame() override;

 private:
  static constexpr float m_timeOut = 3;
  struct Share {
    ShareArg arg;
    float timer = 0;
    bool isHandedOver = false;
    std::optional<ShareResult> result{};
    std::optional<Running> capture{};
  };
  Routine Capture();
  void ScreenShotShare(const std::string& filePath);
  void MarkDone(ShareResult result);

  std::optional<Share> share;
};
