/*
 * Sorts recorded messages by index and cuts them into steps. A ready message opens a turn, actions
 * gather in it, and a done message, a round export or the fight result closes it.
 */
#include "battle/replays/ReplayStep.h"

#include "protocol/battle.h"

std::deque<ReplayStep> ReplayStep::Group(std::vector<msg::Ref<msg::ReplayData>> records) {
  std::ranges::stable_sort(records, {}, [](const auto& record) { return record->index; });
  std::deque<ReplayStep> steps;
  std::vector<Message> turn;  // that has begun
  // Leaves `turn` empty, which the branches below read as no turn being open.
  const auto close = [&](ReplayStepEnum kind) { steps.push_back({kind, std::exchange(turn, {})}); };

  for (const auto& record : records) {
    if (record->scNextActionReady) {
      // Replaces a turn that is still open: of ready, action, ready, the first two messages are
      // lost.
      turn = {*record->scNextActionReady};
    } else if (record->scNextRoundExport) {
      if (!turn.empty()) close(ReplayStepEnum::HeroAction);
      steps.push_back({ReplayStepEnum::RoundExport, {*record->scNextRoundExport}});
    } else if (record->scFightUnitAction && turn.empty()) {
      Log::Error("Receive Error Message, SCFightUnitAction.");
    } else if (record->scFightUnitAction) {
      turn.push_back(*record->scFightUnitAction);
    } else if (const auto& done = record->scFightUnitActionDone; done && turn.empty()) {
      Log::Error("Receive Error Message, SCFightUnitActionDone. heroUID:{}", done->doneHero ? done->doneHero->uid : 0);
    } else if (done) {
      turn.push_back(*done);
      close(ReplayStepEnum::HeroAction);
    } else if (record->scFightResult) {
      // With no turn open, the step holds the result alone.
      turn.push_back(*record->scFightResult);
      close(ReplayStepEnum::Result);
    }
  }
  return steps;
}
