#pragma once
#include "data/LoginDataOf.h"
#include "protocol/recruit.h"

struct VideoRecruitData {
  bool isMe = false;  // the recruit page shows this pool
  msg::Ref<msg::RecruitInfo> recruitInfo;
  int index = 0;  // of the group that is shown
};

// The pool that videos advertise. Its groups have two heroes each, of whom the player wishes for one.
class VideoRecruitNetwork : public LoginDataOf<VideoRecruitData> {
 public:
  static VideoRecruitNetwork& Instance() { return Data<VideoRecruitNetwork>(); }
  void Listen() override;

  msg::Ref<msg::VideoRecruitItem> VideoRecruitItemData() const;  // the group that is shown, or none
  std::vector<int> HeroIds() const;
  int HeroId(int member) const;  // 0 where there is none
  int Count() const { return recruitInfo ? static_cast<int>(recruitInfo->videoItem.size()) : 0; }
  int64_t ActivityAwardId() const;
  int State() const;
  int SelectHeroId() const;

  void SC_Refresh(const msg::Ref<msg::RecruitInfo>& info);
  void ChangeGroup(int add);
  void Card(int mode);  // or offers the missing tickets
  void OnClickOnceCard() { Card(msg::RecruitMode::ONE); }
  void OnClickTenCard() { Card(msg::RecruitMode::TEN); }
  void OnCloseResult() const;
  static void BeginBGM();  // after a video has paused all sounds

 private:
  void SCChangeSelectedHeroId(const msg::SCChangeSelectedHeroId& reply);
};
