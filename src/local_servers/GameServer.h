#pragma once
#include "base/Result.h"
#include "local_servers/memory/Memory.h"
#include "network/transport/SpecialCodes.h"
#include "protocol/Message.h"

// Thrown by an answer: the client gets an error message with these words in place of the reply.
struct Refusal : std::exception {
  explicit Refusal(std::string words) : words(std::move(words)) {}
  const char* what() const noexcept override { return words.c_str(); }
  std::string words;
};

// A game server on this machine. It lets everybody in and answers every other request with the empty reply of its
// type, unless told otherwise:
//   server.Reply(msg::SCMails{.count = 3});
//   server.Answer([](const msg::CSMails& request) { return msg::SCMails{.page = request.page}; });
// It works only within `Step`, so that tests know when.
class GameServer : public Memory {
 public:
  explicit GameServer(int port = 0);  // 0: any free one
  ~GameServer();
  GameServer(const GameServer&) = delete;

  int Port() const { return port; }
  void Step(int wait = 0);  // takes and answers what has come; if nothing has, waits so many milliseconds for it

  void Reply(const Message& reply);
  template <class F>
  void Answer(F answer) {  // one that returns nothing is followed by the standing reply
    using Request = typename Takes<decltype(&F::operator())>::Type;
    if constexpr (std::is_void_v<std::invoke_result_t<F, const Request&>>) {
      Answer([this, answer](const Request& request) { return answer(request), ReplyTo(request); });
    } else {
      answers[Request::Id] = [answer](const Message& request) -> Message { return answer(*request.As<Request>()); };
      questions.erase(Request::Id);
    }
  }
  // Likewise, for who only wants to know something: what is kept stays as it is. So nothing needs to be noted before
  // nor followed up afterwards, which takes much longer than an answer.
  template <class F>
  void Show(F answer) {
    Answer(std::move(answer));
    questions.insert(Takes<decltype(&F::operator())>::Type::Id);
  }
  template <msg::Type Request>
  void Ignore() {
    answers[Request::Id] = [](const Message&) { return Message(); };
  }

  bool Knows(int requestId) const;  // it has been told what to answer
  bool IsQuestion(int requestId) const { return questions.contains(requestId) || !answers.contains(requestId); }
  static Message Refuse(const Message& request, std::string words);

  void AtLogin(std::function<void()> greet) { greetings.push_back(std::move(greet)); }  // for what comes unasked
  // Likewise what is another thing each day: whoever plays on past midnight hears it again.
  void TellToday(std::function<void()> tell);
  void AfterDeeds(std::function<void()> tell) { followUps.push_back(std::move(tell)); }  // what one has changed
  void FollowUp();  // after a deed that no request asked for
  // For another player: nothing is shared yet, and nobody greets. Answers what the old answers work on, which are about
  // to be replaced.
  [[nodiscard]] std::vector<std::shared_ptr<void>> BeginAnew();

  void Push(const Message& message);                                              // to every client
  void PushAfterReply(const Message& message) { afterReply.push_back(message); }  // within an answer
  void PushBytes(std::string_view bytes);
  void Close();  // says goodbye to every client, after what was to be sent
  void Reset();  // breaks every line

  // How it treats its clients.
  bool isStalled = false;  // neither reads nor writes
  bool answersTwice = false;
  size_t pieceSize = std::string_view::npos;  // the most bytes written to a client in one step
  SpecialCodes specialCodes;
  std::function<std::optional<Message>(const Message& request)> instead;  // is asked before the answers

  // What came, since the last `Forget`.
  const std::vector<Message>& Received() const { return received; }
  template <msg::Type M>
  const M* Last() const {
    for (auto message = received.rbegin(); message != received.rend(); ++message)
      if (const M* found = message->As<M>()) return found;
    return nullptr;
  }
  void Forget() { received.clear(); }
  // On the newest connection.
  bool IsServing() const { return !clients.empty() && !clients.back().isLeaving; }
  bool IsInGame() const { return IsServing() && clients.back().isInGame; }  // it knows its player
  int64_t FramesRead() const { return clients.empty() ? 0 : clients.back().framesRead; }
  int64_t FramesWritten() const { return clients.empty() ? 0 : clients.back().framesWritten; }

 private:
  template <class F>
  struct Takes;
  template <class C, class R, class M>
  struct Takes<R (C::*)(const M&) const> {
    using Type = M;
  };

  struct Client {
    int socket;
    std::string in{}, out{};
    int64_t framesRead = 0, framesWritten = 0;
    size_t outBefore = 0;  // the running answer
    int64_t framesBefore = 0;
    bool isLeaving = false, isInGame = false;
  };

  void Accept();
  bool Read(Client& client);
  bool Write(Client& client);
  void Handle(Client& client, const Message& request);
  void TellOfPlayer(Client& client);
  Message AnswerTo(const Message& request);
  void NoteWhatIsTold();
  void TakeBackWhatWasTold();
  Message ReplyTo(const Message& request) const;
  void Send(Client& client, const Message& message);

  int listener, port;
  std::vector<Client> clients;
  std::unordered_map<int, std::function<Message(const Message&)>> answers;
  std::set<int> questions;  // among those
  std::unordered_map<int, Message> replies;
  std::vector<Message> received, afterReply;
  size_t afterReplyBefore = 0;                         // the running answer
  std::vector<std::pair<int, Message>> repliesBefore;  // those that the running answer has changed
  std::vector<std::function<void()>> greetings, followUps;
};

inline bool IsNew(GameServer& server) { return server.file.IsNew(); }
