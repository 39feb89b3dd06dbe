/*
 * Takes one share from screen capture to callback. ShareIamge starts Capture, which waits for the
 * QR code info and the end of the frame, saves the picture and hands its path to the platform. The
 * answer comes back through ScreenShotCallback, which only notes a result; OnFrame then ends the
 * share and tells the caller, also when time runs out. A separate pair of static methods draws QR
 * codes.
 */
#include "render/capture/ScreenShotTool.h"

#include <qrcodegen/qrcodegen.hpp>

#include "base/Clock.h"
#include "base/EnumText.h"
#include "base/Numbers.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/Picture.h"
#include "engine/drawing/Display.h"
#include "engine/templates/Class.h"
#include "features/welfare/invitation/ShareQRCode.h"
#include "platform/PlatformSDK.h"

static Class<ScreenShotTool> screenShotToolEntry{"ScreenShotTool",
                                                 {{"ScreenShotCallback", &ScreenShotTool::ScreenShotCallback}}};

static Result<> SavePartOfScreen(const std::optional<Area>& area, const std::string& file) {
  if (!area) return SavePicture(file);
  const Surface& screen = PaintFrame();
  const int left = ToInt<int>(area->x), width = ToInt<int>(area->width), height = ToInt<int>(area->height);
  // The area counts from the bottom, the surface's rows from the top: on a screen 1080 high, y 100
  // and height 200 give top 780. The 64 bits keep extreme values from overflowing.
  const int64_t top = int64_t{screen.height} - ToInt<int>(area->y) - height;
  if (width < 1 || height < 1 || left < 0 || top < 0 || width > screen.width - left || top + height > screen.height) {
    return std::unexpected("the rectangle is not on the screen");
  }
  Surface part(width, height);
  for (int y = 0; y < height; ++y) std::copy_n(&screen.At(left, int(top) + y), width, &part.At(0, y));
  return WriteFile(file, Png(part.ToPicture()));
}

std::string ScreenShotTool::FilePath() { return ThePaths().persistent + "/screenshot.png"; }

void ScreenShotTool::ShareIamge(ShareArg arg) {
  // A refused call gets no callback; the share under way goes on.
  if (share) return Log::Error("ScreenShotTool is Busy");
  share = Share{std::move(arg)};
  share->capture = Run(Capture());
}

Routine ScreenShotTool::Capture() {
  PlatformSDK::RequestQRCodeInfo();
  // This wait has no limit of its own: the time-out in OnFrame stops the routine.
  co_await Until([] { return ShareQRCode::isReceivedCodeInfo; });
  co_await EndOfFrame();
  if (const auto saved = SavePartOfScreen(share->arg.ShareRect, FilePath()); !saved) {
    Log::Error("分享失败 生成图片出现异常 Exception:{}", saved.error());
    co_return MarkDone(ShareResult::ShareFailed);
  }
  ScreenShotShare(FilePath());
}

void ScreenShotTool::ScreenShotShare(const std::string& filePath) {
  SdkMap data{{"ENJIN_OBJ", node.Name()}, {"ENJIN_PLUGIN_CALLBACK", "ScreenShotCallback"}, {"filePath", filePath}};
  if (share->arg.shareType == ShareType::INVITE_CODE) data["invitationCode"] = ShareQRCode::QRCodeInfo;
  // Set before the call, so that an answer given from within it is accepted.
  share->isHandedOver = true;
  PlatformSDK::ScreenShot(data);
}

void ScreenShotTool::ScreenShotCallback(const std::string& answer) {
  using enum ShareResult;
  if (!share || !share->isHandedOver) return;  // it answers a share that was given up
  MarkDone(answer == "share_moments_success"  ? ShareMomentsSuccess
           : answer == "share_friend_success" ? ShareFrientSuccess
           : answer == "share_cancel"         ? ShareCancel
                                              : ShareFailed);
}

void ScreenShotTool::MarkDone(ShareResult result) {
  share->result = result;
  Log::Info("MarkDone ShareResult{}", text::NameOf(result));
}

void ScreenShotTool::OnFrame() {
  // The 3 seconds run from ShareIamge, so the wait for the code info and the dialog both use them
  // up. Without a result by then, the caller gets ShareFailed.
  if (!share || (!share->result && (share->timer += TheClock().delta) <= m_timeOut)) return;
  if (!share->result) Log::Error("Call Back Due to Time out!!");
  // The share is cleared before the callback, which may therefore start the next one. Capture
  // reads the share, so it must not run on after this.
  Share ended = *std::exchange(share, {});
  if (ended.capture) ended.capture->Stop();
  ended.arg.callBack({ended.arg.shareType, ended.result.value_or(ShareResult::ShareFailed)});
}

void ScreenShotTool::GenQRCode(int width, int height, const std::string& qrInfo, int margin,
                               const Callback<void(std::shared_ptr<Surface>)>& onProcessDone) {
  Log::Info("生成二维码 Width :{} Height:{}", width, height);
  onProcessDone(GenerateQRImage(qrInfo, width, height, margin));
}

std::shared_ptr<Surface> ScreenShotTool::GenerateQRImage(const std::string& content, int width, int height,
                                                         int margin) {
  using qrcodegen::QrCode;
  std::shared_ptr<Surface> image;
  Guarded("a QR code", [&] {
    // Throws when the text is too long for a code, which leaves the image null.
    const auto code = QrCode::encodeText(content.c_str(), QrCode::Ecc::MEDIUM);
    // The margin counts in modules on each side. A code of 21 with margin 2 needs 25, so 256
    // pixels give a scale of 10, a side of 210 and a left edge of 23. The whole-number scale keeps
    // all modules equal, and the enlarged image keeps it at 1 or more.
    const int modules = code.getSize() + 2 * std::max(margin, 0);
    image = std::make_shared<Surface>(std::max(width, modules), std::max(height, modules), Color32{255, 255, 255, 255});
    const int scale = std::min(image->width, image->height) / modules, side = code.getSize() * scale;
    const int left = (image->width - side) / 2, top = (image->height - side) / 2;
    for (int y = 0; y < side; ++y) {
      for (int x = 0; x < side; ++x) {
        if (code.getModule(x / scale, y / scale)) image->At(left + x, top + y) = {0, 0, 0, 255};
      }
    }
  });
  return image;
}
