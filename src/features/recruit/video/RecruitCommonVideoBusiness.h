#pragma once
#include "engine/widgets/Button.h"
#include "features/recruit/video/VideoRecruitTableUtility.h"
#include "ui/pictures/TextureKit.h"
#include "ui/video/VideoManager.h"

enum class VideoState { DownloadFinish, DownloadUnBegin, Downloading, DownloadBreak };

// Turns while something is on its way.
class LoadingUIAnimation : public Component {
 public:
  void OnFrame() override;
};

// A hero's recruit video: a still until the player wants to see it, then it is fetched and plays.
class RecruitCommonVideoBusiness : public Component {
 public:
  using VideoTable = VideoRecruitTableUtility::VideoTable;

  void Init(std::function<VideoTable()> source);
  void RefreshVideoOnOpenPage();
  void OnClickPlayButton();
  void RePlay();  // once nothing covers it any more

 private:
  void Stop();
  void ShowStill(const VideoTable& table);
  void HideFirstFrame();
  void BeginDownload();
  void PlayIfShown(const std::string& path);
  std::string PathOf(const VideoTable& table) const;
  VideoTable Table() const { return source ? source() : VideoTable(); }

  Ui<VideoManager> video{this, "video"};
  Ui<TextureKit> BG{this, "BG"};
  Ui<Button> play{this, "play", &RecruitCommonVideoBusiness::OnClickPlayButton};
  Ui<Node> loading{this, "loading"};
  std::function<VideoTable()> source;
  VideoState state = VideoState::DownloadUnBegin;
};
