#pragma once
#include "kit/game/InGame.h"
#include "pages/PageFaults.h"
#include "ui/pages/Page.h"

struct Interruption;

// The check of one page, in the game of the sample player. What it finds fails the test, in one list, when it ends.
class PageVisit {
 public:
  static constexpr const char* above = "PageAbove";  // a full page with nothing on it

  PageVisit(InGame& test, EnteredPage page);
  ~PageVisit();

  std::multiset<std::string> Read();  // what it says, a text each
  bool Look();                        // false: it does not even open
  void LookOnly();
  void DrawEmpty();  // a picture of it while the server has nothing for it
  void CountLeftovers();
  void GoHome();
  void PressEverything();
  void PressUndisturbed();  // both after a new login
  void PressBetweenTalks();
  void HoldThroughTalks();
  void ReturnAfterPresses(bool isInterrupted);  // with an interruption, without one, and with one
  bool HasDoubts() const { return !wasInterrupted || !doubts.empty(); }
  void BlameReturns();
  void PressReturnedWindows();
  void ComeBy(const std::string& when, bool isFirst);  // on another day
  void StayPastMidnight();
  void LogOutInAHurry();
  void PlayUnanswered();
  void PressAfterLosses();
  void PlayNonsense();  // the player's data is of no use afterwards
  void PlayForeignTables();
  void LookForWords();

 private:
  // A control, so that it is found again when the page has been made anew.
  struct Target {
    std::string path, caption;
    int twin = 0;  // among those with that path
    bool isInList = false;
    bool operator==(const Target& other) const { return path == other.path && twin == other.twin; }
  };
  using Route = std::vector<Target>;  // presses, of which each shows the next control
  using Answer = std::function<Message(const Message& request)>;
  using Controls = std::vector<std::pair<Target, Sight>>;

  void Begin(std::string what);
  void Blame(PageFault fault);
  void Hear(Log::Kind kind, const std::string& line);
  void Report() const;

  void CloseAll();
  bool IsAway() const;  // from the town, into a battle or another scene
  void Arrive();
  void ExpectTimely();
  void Show(const std::function<Any()>& parameter);
  bool Open();
  void SeeWhetherItNeedsWayOut();
  void KeepOffered();
  void Wait();
  Node* Shown() const;  // none unless it is in front
  void LookAgain(bool isFirst = false);
  void Draw(std::string_view form = "") const;  // a picture of it, where PICTURES names a folder
  void CheckRequests();

  using Offer = std::multiset<std::string>;  // what can be read and pressed
  Offer WhatIsSeen() const;
  Offer OfferNow();
  Offer OfferAfter(size_t press, bool hasTalk);
  std::string DifferenceByTalk(const std::function<Offer(bool hasTalk)>& play);
  std::map<std::string, Vec2> HoldableNow() const;
  void NoteHoldable(const Route& route);
  Offer OfferAfterHold(const std::string& kind, bool isDragged, bool isHeld);
  void Talk();
  void AwaitCalm();

  using Places = std::map<std::string, std::string>;  // of the page, with all that stands there
  struct Doubt {
    Route way = {};
    Places changes = {};
  };
  void Interrupt();
  Places PlacesNow() const;
  Places ChangesAfter(const Route& way, bool isInterrupted);
  using Requests = std::set<std::string>;
  Requests RequestsNow() const;
  std::optional<Requests> AskedOn(const std::string& window, const Target& press, bool hasFight);

  using Belongings = std::map<std::string, int64_t>;
  Belongings BelongingsNow() const;

  Controls ControlsShown() const;
  bool Press(const Target& target);
  void PressHastily(const Sight& control, Vec2 point);
  bool GoAlong(const Route& route);
  void Discover(const Route& route, std::deque<Route>& routes);

  std::string CloseUntilTown();  // the pages on the way
  bool PressWayOut(const Node& shown);
  void AnswerYes();  // to a question that a press has raised

  static Message EmptyReply(const Message& request);
  void Spoil(Answer answer);  // the server says this, until `test.game.instead` is none
  void PlayAgainst(const std::string& kind, const Answer& answer);
  void PressAfter(const Interruption& loss, Route way);
  void LogOutOn(int road);
  void TryAgain();
  void ExpectUsable();
  void ExpectWellAgain(const std::string& kind);

  static inline const PageVisit* speaking = nullptr;  // several take turns
  InGame& test;
  const EnteredPage page;
  int observer;
  std::string step;
  bool mayComplain = false, mayThrow = true, needsWayOut = false;  // the second counts where it may complain
  size_t calm = 0;                                                 // routines that stay
  bool isPatient = false;
  int luck = 0;
  enum class Break { None, Silence, Talk } breaks = Break::None;  // each time while it is busy
  int homeScene;
  std::vector<std::string> faults;
  std::set<std::string> blamed, opens;    // the latter by presses
  std::map<std::string, Route> windows;   // pages that lie above it then, and the way there
  std::string front = page.name;          // the page that is looked at: itself, or one of these
  std::vector<Target> known, offered;     // by presses; as it stands open with its replies
  std::vector<Route> pressed;             // all that stays in this place
  std::vector<Offer> undisturbed;         // as it opens, and after each of these
  std::map<std::string, Route> holdable;  // and the presses that bring it up
  std::vector<Route> asking;              // those that make it send something; the empty one if it does as it opens
  std::vector<Doubt> doubts;              // first all presses, then those after which an interruption changes something
  bool wasInterrupted = false;
};
