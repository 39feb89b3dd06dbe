/*
 * StartRecord runs a routine that saves a picture at the end of each frame until StopRecord or
 * disabling ends it. Numbering and the first frame's time carry over to a later recording, so the
 * duration includes the pause between them.
 */
#include "render/capture/ZRecorderObject.h"

#include "base/Clock.h"
#include "engine/drawing/Display.h"
#include "engine/templates/Class.h"

namespace {
// What an author has noted of the camera's shots of skills.
struct SkillAniShotTool : Component {
  struct SkillAniShotFovKey {
    float frameNum = 0, value = 0;
  };
  struct SkillDeadTransInfo {
    std::string transTargetName;
    int transFrame = 0;
  };
  struct SkillAniShot {
    std::string aniName;
    int skillDuration = 0, startFrame = 0, stopFrame = 0;
    std::vector<SkillAniShotFovKey> fovKeys;
    SkillDeadTransInfo transInfo;
  };
  Setting<std::vector<SkillAniShot>> skillAniShotInfo{this, "skillAniShotInfo"};
};
Class<SkillAniShotTool> skillAniShotToolEntry{"SkillAniShotTool"};
Class<ZRecorderObject> recorderEntry{
    "ZRecorderObject", {{"StartRecord", &ZRecorderObject::StartRecord}, {"StopRecord", &ZRecorderObject::StopRecord}}};
}

void ZRecorderObject::StartRecord() {
  // Without an output path nothing starts, and a second start leaves the running routine alone.
  if (!screenshotOutputPath->empty() && !capture) capture = Run(Record());
}

void ZRecorderObject::StopRecord() {
  if (auto running = std::exchange(capture, {})) running->Stop();
}

Routine ZRecorderObject::Record() {
  for (;;) {
    co_await EndOfFrame();
    // Unscaled time keeps the calculated frame rate independent of a slowed or paused game.
    lastFrameTime = TheClock().unscaledTime;
    if (firstFrameTime < 0) firstFrameTime = lastFrameTime;
    SaveScreenshot(screenshotOutputPath);
  }
}

void ZRecorderObject::SaveScreenshot(const std::string& screenshotPath) {
  // The first name is screenshot_00000001.png. The number advances even if saving fails, which is
  // only logged.
  currentScreenshotFileName = fmt::format("screenshot_{:08}.png", _index++);
  currentScreenshotFilePath = screenshotPath + "/" + currentScreenshotFileName;
  if (const auto saved = SavePicture(currentScreenshotFilePath); !saved) Log::Error("{}", saved.error());
}
