#include "features/recruit/video/RecruitCommonVideoBusiness.h"

#include "base/Parse.h"
#include "engine/device/Device.h"
#include "features/recruit/video/CommonDownload.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<LoadingUIAnimation> loadingUIAnimationEntry{"LoadingUIAnimation"};

using enum VideoState;

void LoadingUIAnimation::OnFrame() { node.SetLocalEuler({0, 0, node.LocalEuler().z - 4}); }

void RecruitCommonVideoBusiness::Init(std::function<VideoTable()> videoSource) {
  source = std::move(videoSource);
  video->Init();
  RefreshVideoOnOpenPage();
}

std::string RecruitCommonVideoBusiness::PathOf(const VideoTable& table) const {
  return fmt::format("{}/{}", CommonDownload::GetDownloadPath(), table.aimFileName);
}

void RecruitCommonVideoBusiness::Stop() {
  StopAll();
  video->Stop();
}

void RecruitCommonVideoBusiness::HideFirstFrame() {
  loading->SetActive(false);
  play->node.SetActive(false);
  BG->node.SetActive(false);
}

void RecruitCommonVideoBusiness::ShowStill(const VideoTable& table) {
  HideFirstFrame();
  BG->node.SetActive(true);
  ShowPicture(*BG, TextureType::VideoRecruit, table.FirstFrame);
}

void RecruitCommonVideoBusiness::RefreshVideoOnOpenPage() {
  const VideoTable table = Table();
  Stop();
  ShowStill(table);
  if (table.aimFileName.empty()) return;
  const int64_t size = CommonDownload::Instance().TryGetFileSize(table.url, PathOf(table));
  const auto whole = text::ParseOr<int64_t>(table.size, 0);
  if (size > whole) return Log::Error("文件超过应有大小");
  if (size > 0 && size < whole) {
    const bool isComing = CommonDownload::Instance().StateOf(table.url) == CommonDownload::DownloadState::Downloading;
    state = isComing ? Downloading : DownloadBreak;
    return BeginDownload();
  }
  state = size == 0 ? DownloadUnBegin : DownloadFinish;
  play->node.SetActive(true);
}

// What was covered stopped: a video plays again, and a download is waited for again.
void RecruitCommonVideoBusiness::RePlay() {
  if (BG->node.Active()) return RefreshVideoOnOpenPage();
  video->RePlay();
}

void RecruitCommonVideoBusiness::OnClickPlayButton() {
  const VideoTable table = Table();
  if (state == DownloadFinish) return PlayIfShown(PathOf(table));
  if (state != DownloadUnBegin) return;
  if (TheDevice().network == NetworkKind::Local) return BeginDownload();
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"),
       .content = T("VideoRecruitQuestionDownload", text::ParseOr<int64_t>(table.size, 0) >> 20),
       .callback = IfConfirmed({this, &RecruitCommonVideoBusiness::BeginDownload}),
       .destorySame = true,
       .boxType = BoxType::TwoButtom});
}

void RecruitCommonVideoBusiness::BeginDownload() {
  play->node.SetActive(false);
  loading->SetActive(true);
  StopAll();
  const VideoTable table = Table();
  Run(CommonDownload::Instance().DownloadListener(table.url, PathOf(table), table.md5,
                                                  {this, &RecruitCommonVideoBusiness::PlayIfShown},
                                                  {this, &RecruitCommonVideoBusiness::RefreshVideoOnOpenPage}));
}

// The player may have turned to another hero meanwhile.
void RecruitCommonVideoBusiness::PlayIfShown(const std::string& path) {
  if (path != PathOf(Table())) return;
  state = DownloadFinish;
  HideFirstFrame();
  video->Play(path);
}
