#include "network/session/Questions.h"

#include "base/Clock.h"
#include "engine/routines/Errand.h"
#include "protocol/IsAbout.h"
#include "protocol/Replies.h"
#include "protocol/scene.h"

// The press that has led to a request goes on with its reply.
struct Questions::Question : Outcome {
  explicit Question(Message request) : request(std::move(request)) {}
  const Message request;
  const std::shared_ptr<Errand> errand = Errand::Ask();
  double askedAt = TheClock().unscaledTime;
};

static bool Has(const std::vector<int>& ids, int id) { return std::ranges::find(ids, id) != ids.end(); }

std::shared_ptr<const Outcome> Questions::Ask(Message request, int replyId) {
  HoldUntil(request, {replyId});
  return awaited.emplace(replyId, std::make_shared<Question>(std::move(request)))->second;
}

bool Questions::Hold(Message request) {
  if (isHolding) return false;
  HoldUntil(std::move(request), {});
  return true;
}

void Questions::Note(const Message& request) {
  const int replyId = Errand::Current() ? ReplyId(request.Id()) : 0;
  if (replyId != 0) awaited.emplace(replyId, std::make_shared<Question>(request));
}

void Questions::HoldUntil(Message request, std::vector<int> replyIds) {
  held = std::move(request);
  heldFor = stillHeldFor = std::move(replyIds);
  heldSince = TheClock().unscaledTime;
  isHolding = true;
}

void Questions::GoOn() {
  isHolding = false;
  heldFor.clear();
  stillHeldFor.clear();
  if (onGoOn) onGoOn();
}

// Of those whom the reply is for, the last one.
std::shared_ptr<Errand> Questions::ErrandOf(int replyId, const Message& reply) const {
  std::shared_ptr<Errand> errand, named;
  for (auto [question, last] = awaited.equal_range(replyId); question != last; ++question) {
    if (!question->second->errand) continue;
    errand = question->second->errand;
    if (IsAbout(reply, question->second->request)) named = errand;
  }
  if (named) errand = named;
  if (errand) errand->HearsOf();
  return errand;
}

void Questions::Answer(int replyId, const Message& reply) {
  End(replyId, reply);
  const auto [question, last] = awaited.equal_range(replyId);
  const bool isToAnother =
      std::any_of(question, last, [this](const auto& each) { return each.second->request.Object() == held.Object(); });
  // A heartbeat says that the server lives, not that it answers.
  if (!isToAnother && (replyId != msg::SCHeartBeat::Id || Has(stillHeldFor, replyId))) Count(replyId);
}

void Questions::StandIn(int replyId) {
  End(replyId, {});
  Count(replyId);
}

void Questions::Count(int replyId) {
  std::erase(stillHeldFor, replyId);
  if (isHolding && stillHeldFor.empty()) GoOn();
}

// One reply serves all who await it, since a server may answer equal requests once. But a late one is no answer to what
// was asked since, where it names what it is about.
void Questions::End(int replyId, const Message& reply) {
  auto [question, last] = awaited.equal_range(replyId);
  const auto isMeant = [&](const auto& each) { return IsAbout(reply, each.second->request); };
  const bool isNamed = std::any_of(question, last, isMeant);
  if (!isNamed && IsLate(reply)) return;
  while (question != last) {
    if (isNamed && !isMeant(*question)) {
      ++question;
      continue;
    }
    question->second->reply = reply;
    question->second->done = true;
    question = awaited.erase(question);
  }
  if (Has(unansweredFor, replyId)) ForgetUnanswered();  // sent again, it would be carried out twice
}

// Whether it answers what nobody waits for any more.
bool Questions::IsLate(const Message& reply) const {
  return std::ranges::any_of(givenUp, [&](const auto& each) {
    return IsAbout(reply, each.second) && ReplyId(each.second.Id()) == reply.Id();
  });
}

// A refusal names the usual reply of what was asked, also where another one is awaited.
void Questions::Refuse(int replyId) {
  std::vector<int> refused{replyId};
  for (const auto& [id, question] : awaited)
    if (ReplyId(question->request.Id()) == replyId && !Has(refused, id)) refused.push_back(id);
  for (const int id : refused) {
    End(id, {});
    if (Has(stillHeldFor, id)) GoOn();
  }
}

void Questions::LoseLine() {
  for (const auto& [id, question] : awaited) question->done = true;
  awaited.clear();
  givenUp.clear();
  ForgetUnanswered();
  GoOn();
}

void Questions::ForgetUnanswered() {
  unanswered = {};
  unansweredFor.clear();
}

// Whoever awaits a reply goes on without it, unless the player is asked whether to try again.
Message Questions::GiveUp(bool isConnected) {
  constexpr double rememberedFor = 60;
  const double now = TheClock().unscaledTime, latest = now - patience;
  std::erase_if(givenUp, [=](const auto& each) { return each.first < now - rememberedFor; });
  std::erase_if(awaited, [&](const auto& each) {
    const auto& [id, question] = each;
    if (question->askedAt > latest || Has(unansweredFor, id) || Has(heldFor, id)) return false;
    givenUp.emplace_back(now, question->request);
    return question->done = true;
  });
  if (!isHolding || !isConnected || heldSince > latest) return {};
  unanswered = held;
  unansweredFor = heldFor;
  GoOn();
  return held;
}

Message Questions::TryAgain() {
  if (!unanswered) return {};
  HoldUntil(std::exchange(unanswered, {}), std::exchange(unansweredFor, {}));
  for (const auto& [id, question] : awaited)
    if (Has(heldFor, id)) question->askedAt = heldSince;
  stillHeldFor.clear();  // any message lets the player go on: that reply may never come
  return held;
}
