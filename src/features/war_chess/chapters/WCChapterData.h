#pragma once
#include <optional>

#include "data/LoginData.h"
#include "protocol/war_chess.h"

// How far the player has come in the chapters of war chess. Normal ones are 1 to 10; 20 above each is its hard form.
class WCChapterData : public LoginData {
 public:
  static constexpr int hardOffset = 20, lastNormal = 10, lastHard = lastNormal + hardOffset;
  using Chapters = std::vector<msg::Ref<msg::WarChessInfo>>;  // by id

  static WCChapterData& Instance() { return Data<WCChapterData>(); }

  bool IsHard = false;    // the difficulty that is shown
  bool fighting = false;  // the player left the chapters for a copy, and comes back to the same difficulty
  int CurTrainCount = 0;  // training fights of today

  const msg::WarChessInfo* GetChapter(int chapterId) const;
  Chapters GetMainChap() const;  // both of the difficulty that is shown
  Chapters GetSubChap() const;
  Chapters GetMainHardChap() const;

  int GetCurChapterId() const;  // where the player stands; in hard mode never beyond their normal chapter
  int GetEasyCurChapterId() const { return _curChapterId; }
  std::optional<int> GetHardButtonUnlockId() const;  // the normal chapter from which on hard ones may be played
  int GetMainMinUnpassChapterId() const;             // the first that is yet to be passed; 41: there is none

  void OnResultWin(int lastFinishChapterId);

  void Listen() override;
  void Reset() override;

 private:
  void SCWarChessInfo(const msg::SCWarChessInfo& info);
  void RefreshCurChapterId();

  Chapters _mainChapters, _subChapters;
  std::map<int, msg::Ref<msg::WarChessInfo>> _allChapters;
  int _curChapterId = 0, _curHardChapterId = 0;
};
