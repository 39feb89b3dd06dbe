#pragma once
#include "engine/lists/ScrollView.h"
#include "features/auto_chess/pages/results/ChessFightRecordWave.h"
#include "protocol/auto_chess.h"
#include "ui/pages/QXPage.h"

// The fights of the match so far, the newest wave first. Rows come a few in each frame.
class ChessFightRecordPage : public QXPage {
 public:
  static constexpr auto Intended = "empty:mScrollRect";  // there are no fights outside of a match
  void DoOpen() override;

 private:
  using Records = std::vector<msg::Ref<msg::AutoChessFightRecordWaveInfo>>;
  void OnRecords(const msg::SCAutoChessGetFightRecords& reply);
  Routine Build(Records records);
  void OnValueChanged(Vec2 position);

  Ui<Text> mTitle{this, "mTitle"}, mNoneDec{this, "mNoneDec"};
  Ui<Node> mNoneDecObj{this, "mNoneDecObj"}, mUpArrowObj{this, "mUpArrowObj"}, mDownArrowObj{this, "mDownArrowObj"};
  Ui<ScrollView> mScrollRect{this, "mScrollRect", &ChessFightRecordPage::OnValueChanged};
  Cell<ChessFightRecordWave> mFightRecordWaveObj{this, "mFightRecordWaveObj"};
  Setting<int> OnceLoadNum{this, "OnceLoadNum", 5};
  std::vector<Handle<ChessFightRecordWave>> waves;
  Running building;
};
