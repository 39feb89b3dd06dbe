/*
 * Declares a page that keeps the current rating in starsNumber, where 0 means not rated yet and
 * blocks sending. The agent's id is the page's parameter and goes out with the rating.
 */
#pragma once
#include "engine/widgets/Choices.h"
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

// The player says how good the customer service was: OpenPage<SatisfyJudge>(agentId).
class SatisfyJudge : public QXPage {
 public:
  using Parameter = int64_t;

  void OnCreate() override;
  void DoOpen() override;

 private:
  void Light(int count);
  // Buttons count from 0 and ratings from 1, so the five stars give 1 to 5.
  void OnStarBtnClick(int star) { Rate(star + 1); }
  void Rate(int count);
  void GiveReason(int index);
  void Submit();

  Choices<Button> stars{this, "stars", 5, &SatisfyJudge::OnStarBtnClick};
  UiList<Button> UnstatisfyReasonGOs{this, "UnstatisfyReasonGOs", 3};
  Ui<Text> StatisfyText{this, "StatisfyText"};
  Ui<Node> UnStatisfyGO{this, "UnStatisfyGO"};  // reasons for a low rating
  Ui<InputField> inputField{this, "inputField"};
  Ui<Button> SubmitGO{this, "SubmitGO", &SatisfyJudge::Submit};
  int starsNumber = 0;
};
