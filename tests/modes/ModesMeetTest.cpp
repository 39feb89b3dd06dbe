// Something takes the player's whole screen while something else has it. However the two end, the player is in the town
// again, and sees it.
#include "battle/BattleManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/replays/FightReplayManager.h"
#include "common/SettleWorld.h"
#include "common/Walks.h"
#include "data/player/PlayerData.h"
#include "engine/cameras/Camera.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "features/challenges/AtHarbour.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/home_land/HomeLandData.h"
#include "features/pvp/LadderManager.h"
#include "features/town/buttons/TownAction.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "kit/game/Pictured.h"
#include "kit/game/WaysOut.h"
#include "kit/game/Whereabouts.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/fights/Replays.h"
#include "local_servers/state/AutoChess.h"
#include "local_servers/state/Raids.h"
#include "local_servers/state/SeaFight.h"
#include "local_servers/state/TreasureMap.h"
#include "network/Talk.h"
#include "protocol/arena.h"
#include "protocol/battle.h"
#include "protocol/face_to_face_trade.h"
#include "protocol/home_land.h"
#include "protocol/mysterious_sea.h"
#include "protocol/raid.h"
#include "protocol/union_sea_fight.h"
#include "render/cameras/CameraTools.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GamePlayerManager.h"
#include "story/PlotManager.h"
#include "ui/pages/PageManager.h"

namespace {
struct Modes : AtHarbour {
  // The condition is asked before each frame and once more after the last, so one that comes true
  // in the final frame still counts. It may be asked again after it has held, so it must not
  // change anything. The default limit of 40 seconds of game time is about 500 frames.
  bool Until(const std::function<bool()>& test, double limit = 40) {
    constexpr double frame = 0.08;
    for (double passed = 0; passed < limit && !test(); passed += frame) {
      Frames(1, frame);
      logins.Step();
    }
    return test();
  }
  // Waits for something that never holds, so the whole time goes by, rounded up to full frames:
  // 0.5 seconds takes 7 frames, which is 0.56.
  void Pass(double seconds) {
    Until([] { return false; }, seconds);
  }
  bool Shows(const char* path, double limit = 40) {
    return Until([path] { return FindShown(path) != nullptr; }, limit);
  }
  // The battle is looked up anew in every frame, as there may be none yet. Any state from
  // HeroAttackWait on counts, so this rests on the order of the values in BattleStateEnum.
  bool Fights() {
    Pass(3);  // another fight may be on
    return Until(
        [] { return CurrentBattle() && CurrentBattle()->GetCurrentStateType() >= BattleStateEnum::HeroAttackWait; },
        90);
  }
  // When the fight ends, it is settled into loot, and the loot goes to the game in
  // SCSceneBattleResult. The callback keeps the address of this fixture, which therefore has to
  // outlive the fight. Callers first push the message that announces the fight.
  void Attack(int roomType) {
    sample::StartFight(game, {.foes = sample::Band(sample::Brigand),
                              .ended =
                                  [this](const sample::Referee& fight) {
                                    const auto loot = sample::Settle(game, fight, sample::Rewards());
                                    game.Push(msg::SCSceneBattleResult{.raidSettleInfo = loot});
                                  },
                              .roomType = roomType,
                              .isUnasked = true});
  }
};

bool MeetAtWarChess(Modes& player) {
  QxGuideFlagManager::Instance().SetFlagValue("WarChessCopy", true, true);  // no lesson
  WarChess().OnEnterWarChess(2);
  return player.Shows("WarChessMainPage/beginBtn", 60);
}

// Both lists use this, so a match may be running already. Then nothing is searched, and only the
// state is waited for.
bool MeetAtCrewChess(Modes& player) {
  auto& match = player.game.Shared<sample::AutoChessMatch>();
  if (!match.IsRunning()) match.Search();
  return player.Until([] { return AutoChessManager::Ins().GetCurrentStateType() == AutoChessModeState::GameFieldtate; },
                      60);
}

bool MeetOnTheLadder(Modes& player) {
  constexpr int practice = 4;
  auto& ladders = LadderManager::Instance();
  ladders.RequestRefresh(practice);
  player.Pass(0.5);
  // CurrentAs gives null when the ladder is in another state. No match is requested then, and the
  // wait for readyBtn decides whether one comes.
  if (auto* idle = ladders.ladderController->CurrentAs<LadderNormalState>()) idle->MatchRequest(practice);
  if (!player.Shows("MatchedPage/readyBtn", 25)) return false;
  player.Pass(0.5);
  return PressWhatIsReached("readyBtn") && player.Fights();  // a story hides it
}

// One way to take the screen. begin is a plain function pointer, so the lambdas in the lists
// capture nothing and reach the game of the test through player.
struct Mode {
  const char* name;
  bool (*begin)(Modes& player);  // answers whether it has come about
  // Compared with the whole answer of Owners(), so "fight" also demands that nothing else is noted
  // there.
  std::string_view owner{};      // of the screen from then on; none: a scene
};

// Owners() never answers this. It tells the test to leave out the comparison.
constexpr std::string_view anybody = "anybody";

// What the player is in. The first four are enough each time.
const Mode underWay[] = {
    {"fight",
     [](Modes& player) {
       player.game.Push(msg::SCScenePreBattle{.fightType = msg::RoomType::FieldPveCopy});
       player.Attack(msg::RoomType::FieldPveCopy);
       return player.Fights();
     }},
    {"war_chess", &MeetAtWarChess},
    {"crew_chess", &MeetAtCrewChess},
    {"union_fight",
     [](Modes& player) {
       Tell(msg::CSUSFUnionApply{});
       Tell(msg::CSUSFPlayerJoin{});
       player.Pass(1);
       TownAction::Press("seaFightBtn");
       return player.Until([] { return UnionFightBattleCtrl::Instance().IsFighting(); }, 60);
     }},
    {"fight_of_war_chess",
     [](Modes& player) {
       // heroGrids is read right after this, so the game has to be up before, with at least one
       // hero in it for front().
       if (!MeetAtWarChess(player)) return false;
       WarChess().OnHeroChange({msg::WarChessHeroGrid{WarChess().warChessData->heroGrids.front(), 111001}});
       return player.Until([] { return WarChess().IsPlayerRound(); }, 120);
     }},
    {"ladder", &MeetOnTheLadder},
    {"recording",
     [](Modes& player) {
       // Registered before the replay is requested. It pushes the recording first and only then
       // returns the reply.
       player.game.Answer([&player](const msg::CSLookFightProcess&) {
         sample::Recording::OfNewFight(sample::OwnSide(player.game), sample::Rivals(3), 1).Push(player.game);
         return msg::SCLookFightProcess{};
       });
       FightReplayManager::Instance().RequestFightReplay(1);
       return player.Fights();
     }},
    {"treasure_hunt",
     [](Modes& player) {
       sample::TreasureHuntOf(player.game).SailOut();
       TownAction::Press("SeaTreasure");
       return player.Shows("SeaMysteryMainPage/content", 60);
     }},
    {"mysterious_sea",
     [](Modes& player) {
       OpenPage("SeaTraderPage");
       player.Pass(1);
       player.Press("formationButton");
       player.Pass(1);
       player.Press("singleChallenge");
       return player.Until([] { return AtHarbour::IsIn(15001); });
     }},
    {"home",
     [](Modes& player) {
       TownAction::Press("HomeLand");
       return player.Shows("HomeLandRunMainPage");
     }},
    {"friends_home",
     [](Modes& player) {
       HomeLandData::Instance().OnPreEnterHomeLand(sample::Other(3).playerId);
       return player.Shows("UIHomeLandMainPage");
     }},
    {"maze",
     [](Modes& player) {
       constexpr int lampkeepersBrother = 100155;
       if (!player.Visit(lampkeepersBrother, "MazePage")) return false;
       player.Pass(1);
       player.Press("mazeLayerItem/toggle");
       player.Pass(0.5);
       player.Press("MazePage/enterButton");
       return player.Until([] { return AtHarbour::IsIn(19001); });
     }},
    {"open_sea",
     [](Modes& player) {
       CommonMethod::AutoGotoSeaAreaScene(14001);
       return player.Shows("SeaAreaPage", 60);
     }},
    {"run_map",
     [](Modes& player) {
       player.game.Push(msg::SCPreEnterRunMapRaid{});
       return player.Shows("MainSceneCopy1/root");
     }},
    {"puzzle",
     [](Modes& player) {
       OpenPage("PuzzlePage");
       return player.Shows("PuzzlePage");
     }},
    {"lost_things",
     [](Modes& player) {
       OpenPage("FindItem/FindItemMainPage");
       return player.Until([] { return PageManager::Instance().IsOpen("FindItem/FindItemMainPage"); });
     }},
    {"trade",
     [](Modes& player) {
       Ask(msg::CSAgreeFaceToFaceDealing{});
       return player.Until([] { return PageNow().contains("FaceToFace"); });
     }},
    {"story",
     [](Modes& player) {
       PlotManager::Instance().PlayPlotSequences(1001);
       return player.Until([] { return PlotManager::Instance().IsPlayingOrPendingPlotSequences(); }, 10);
     }},
    {"idle_voyage",
     [](Modes& player) {
       OpenPage("SeaHangPage");
       return player.Shows("SeaHangPage/exploreBtn");
     }},
};

// What comes on its own. The first three are enough each time.
const Mode news[] = {
    {"ambush",
     [](Modes& player) {
       player.game.Push(msg::SCScenePreBattle{.fightType = msg::RoomType::FieldPveCopy});
       player.Attack(msg::RoomType::FieldPveCopy);
       return player.Fights();
     },
     "fight"},
    {"crew_chess", &MeetAtCrewChess, "crew chess"},
    {"journey",
     [](Modes& player) {
       // The world is changed before the message is pushed, so it already holds the new place when
       // the game reacts.
       sample::WorldOf(player.game).GoTo(2001);
       player.game.Push(msg::SCTransferSceneImmediately{});
       return player.Until([] { return AtHarbour::IsIn(2001); });
     }},
    {"duel",
     [](Modes& player) {
       player.game.Push(msg::SCDiscussFightStart{Me().playerId, sample::Other(2).playerId});
       player.Attack(msg::RoomType::DiscussFight);
       return player.Fights();
     },
     "fight"},
    {"run_map",
     [](Modes& player) {
       player.game.Push(msg::SCPreEnterRunMapRaid{});
       return player.Shows("MainSceneCopy1/root", 20);
     }},
    {"rival", &MeetOnTheLadder, "fight"},
    {"union_fight",
     [](Modes& player) {
       UnionFightBattleCtrl::Instance().SendEnterUnionFight();
       return player.Until([] { return UnionFightBattleCtrl::Instance().IsFighting(); }, 30);
     },
     "union fight"},
    {"raid_at_home",
     [](Modes& player) {
       player.game.Push(sample::LostDefence());
       player.game.Push(msg::SCPushChangeScene{});
       // Nothing is waited for here but time, and the answer is always true. With anybody as the
       // owner, such a pair is judged only by how it ends.
       player.Pass(5);
       return true;
     },
     anybody},
    {"voyage",
     [](Modes& player) {
       // After mysterious_sea the player is here already. The answer is false then, and the test
       // goes on to the way out without comparing owners.
       if (AtHarbour::IsIn(15001)) return false;  // one at a time
       Tell(msg::CSMSeaCreateRoom{});
       player.Pass(0.3);
       Tell(msg::CSMSeaRoomReady{.readyState = 1});
       return player.Until([] { return AtHarbour::IsIn(15001); }, 20);
     },
     anybody},  // a fight goes on after it
};

// The parameter is a pair: what is under way, and what comes on top of it. The static members only
// read the state of the game, while EndFight and Leave act on it.
struct ModesMeet : Modes, testing::WithParamInterface<std::tuple<Mode, Mode>> {
  // The position must lie in front of the camera, with z above 0, and strictly inside the
  // viewport, which runs from 0 to 1 both ways: (0.5, 0.5, 10) is seen, (1.2, 0.5, 10) is beside
  // the picture. Only this one point is tested.
  static bool SeesThePlayer() {
    const Camera* camera = CameraTools::Instance().GetCurrentCamera();
    const auto& host = GamePlayerManager::Instance().PlayerObj;
    if (!camera || !camera->IsActive() || !host) return false;
    const Vec3 seen = camera->WorldToViewport(host->Position());
    return seen.z > 0 && seen.x > 0 && seen.x < 1 && seen.y > 0 && seen.y < 1;
  }
  static bool IsBack() { return IsInTown() && !PlotManager::Instance().IsPlayingOrPendingPlotSequences(); }
  // The names are joined in the order of the notes below. A fight inside a union fight gives
  // "fight + union fight", which equals no single owner; with nobody there the text is empty, like
  // the default owner of a Mode.
  static std::string Owners() {
    std::vector<std::string> owners;
    const auto note = [&](const char* name, bool isThere) {
      if (isThere) owners.emplace_back(name);
    };
    note("fight", CurrentBattle());
    note("war chess", WarChess().IsInited());
    note("crew chess", FieldRootRenderer::Ins());
    note("union fight", UnionFightBattleCtrl::Instance().IsEnterUnionFight);
    note("treasure hunt", FindShown("SeaMysteryMainPage"));
    return fmt::to_string(fmt::join(owners, " + "));
  }
  static std::string Screen() {
    std::vector<Page*> pages;
    PageManager::Instance().GetActivePages(pages);
    const auto names = pages | std::views::transform([](const Page* page) { return page->Name(); });
    const auto& scene = SceneManager::Instance().currentScene;
    return fmt::format("scene {} {}, taken by: {}; pages: {}; {}", scene ? scene->SceneID : 0,
                       scene && scene->HasEntered() ? "entered" : "not entered", Owners(), fmt::join(names, ", "),
                       SeesThePlayer() ? "player seen" : "player not seen");
  }

  // Needs a battle to be there. One call brings a running fight to its result and a later call
  // closes the result, so a fight usually takes Leave more than one round.
  void EndFight() {
    constexpr int automaticAndQuickest = 15;
    const auto isOver = [] { return CurrentBattle()->GetCurrentStateType() == BattleStateEnum::Result; };
    if (!isOver()) {
      CurrentBattle()->Skip();
      CurrentBattle()->OnAutoButtonClick(automaticAndQuickest);
      // isOver reads the current battle, which may vanish while waiting, so its absence is tested
      // first.
      Until([&] { return !CurrentBattle() || isOver(); }, 200);
    } else if (!PressWhatIsReached("nextObj")) {
      BattleManager::Instance().BattleOver(CurrentBattle()->winCamp == FightCampEnum::Left, {});
    }
  }
  // Fights are fought to their end first. Then by whatever leads out, the least tried first.
  void Leave() {
    std::map<std::string, int> tried;
    for (int i = 0; i < 40 && !IsBack(); ++i) {
      // The limit is on rounds, not on fights: from the seventh round on, a battle is left by its
      // buttons like anything else, so one that won't end can't use up all 40 rounds.
      if (CurrentBattle() && i < 6) {
        EndFight();
      } else {
        std::optional<Pressable> next;
        for (const Pressable& each : PressablesShown()) {
          const std::string& name = each.node->Name();
          if (!LeadsOut(*each.node) && name != "BtnOK" && name != "settingBtn" && name != "nextObj" &&
              name != "existBtn" && !name.starts_with("skip"))
            continue;
          // On a tie the later one wins. With A and B both untried, B is pressed and stands at 1;
          // next round A, still at 0, is taken. So a button that leads nowhere doesn't keep the
          // others from their turn.
          if (!next || tried[each.node->Path()] <= tried[next->node->Path()]) next = each;
        }
        if (next) {
          // Counted before the press, as the press may take the node away.
          ++tried[next->node->Path()];
          TheTest().Press(next->point);
        }
      }
      Pass(2);
    }
  }
};

// The first mode has to come about, or the test ends there. The second may be refused; the player
// must find the way back in both cases.
TEST_P(ModesMeet, AndThePlayerFindsTheTown) {
  const auto& [first, second] = GetParam();
  Pass(1);
  ASSERT_TRUE(first.begin(*this)) << Screen();
  Pass(2);
  const bool comes = second.begin(*this);
  Pass(3);
  KeepPicture(fmt::format("{}_{}_both", first.name, second.name));
  // For war_chess and then ambush this must be exactly "fight", so the chess has to have made
  // room. For journey, which names no owner, nobody may hold the screen.
  if (comes && second.owner != anybody) EXPECT_EQ(Owners(), second.owner) << Screen();
  // The first round runs even if the player is back already, the other two only if not. The pause
  // after Leave gives what was waiting time to appear before IsBack is asked again.
  for (int i = 0; i < 3 && (i == 0 || !IsBack()); ++i) {  // what was kept waiting may come now
    Leave();
    Pass(3);
  }
  KeepPicture(fmt::format("{}_{}_end", first.name, second.name));
  EXPECT_TRUE(IsBack()) << "there is no way out: " << Screen();
  EXPECT_FALSE(IsScreenTaken()) << Screen();
  EXPECT_TRUE(SeesThePlayer()) << Screen();
}

// Takes the first count modes, or all of them if LONG_TESTS is set, even to an empty value: 4 x 3
// = 12 pairs against 19 x 9 = 171. count must not exceed the length of the list.
auto First(std::span<const Mode> modes, size_t count) {
  const auto chosen = std::getenv("LONG_TESTS") ? modes : modes.first(count);
  return testing::ValuesIn(chosen.begin(), chosen.end());
}
// googletest allows only letters, digits and underscores in these names, and no two alike, so the
// names of the modes have to keep to that. One pair is called war_chess_ambush.
INSTANTIATE_TEST_SUITE_P(Pairs, ModesMeet, testing::Combine(First(underWay, 4), First(news, 3)),
                         [](const testing::TestParamInfo<ModesMeet::ParamType>& info) {
                           return fmt::format("{}_{}", std::get<0>(info.param).name, std::get<1>(info.param).name);
                         });
}
