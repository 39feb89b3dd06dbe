/*
 * Checks the particle effects of a ModelRenderKit: those played by id, those that stand on a model
 * and those that come with an animation. The constructor gives the particle rows, the tests start
 * effects through the kit or its animation, Ticks lets time pass, and Playing tells what is still
 * in the particle cache. IsHeld then shows whether the effect's asset has been let go together
 * with its cells.
 */
#include "queries/TableParticleBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/Modelled.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;
constexpr int once = 1, looping = 2, broken = 3;

struct ModelEffectsTest : Modelled {
  ModelEffectsTest() {
    GivenRows(tableParticleDao, {{.ParticleId = once, .ResourceUrl = "spark", .Duration = 1.5},
                                 {.ParticleId = looping, .ResourceUrl = "spark", .IsLoop = 1},
                                 {.ParticleId = broken, .ResourceUrl = "nothing", .IsLoop = 1}});
    // Missing assets are listed by their path in lower case, with the folder that the ResourceUrl
    // of the row leaves out.
    TheAssetSources().missing.insert("particles/nothing");
  }

  // Writes each cell as id, bone and height: "2 buffb+1" is effect 2 on buffb, one unit up. The
  // bone is left empty for a cell that hangs on the kit's own node, as in "2 +0".
  std::vector<std::string> Playing() const {
    std::vector<std::string> all;
    for (const auto& cell : kit.GetParticleCtrl()->particleCache) {
      const Node* bone = cell->node.Parent();
      all.push_back(fmt::format("{} {}+{}", cell->ParticleId(), bone == &kit.node ? "" : bone->Name(),
                                cell->node.LocalPosition().y));
    }
    return all;
  }
  // The lists run side by side: the first id goes to root, the second to buffb, moved up by one.
  // With a single id the second place is unused.
  static void GivenAnimation(std::span<const int> ids, std::span<const int> bound) {
    static constexpr int zeros[] = {0, 0};
    static constexpr std::string_view places[] = {"root", "buffb#0,1,0"};
    GivenRows(tableSailorModelAnimationDao, {{.ModelId = id,
                                              .AniName = "hit",
                                              .IsPlayerSceneParticle = zeros,
                                              .ParticleTypes = zeros,
                                              .ParticleIds = ids,
                                              .ParticleArgs = places,
                                              .isBindAnim = bound}});
  }

  ModelRenderKit& kit = MakeModel();
};

TEST_F(ModelEffectsTest, ACellEndsAtItsDurationAndPlaysAgainFromThePoolOnAnotherLayer) {
  auto* cell = kit.PlayParticle(once, "buffa");
  // Five ticks fall short of the 1.5 seconds of Duration and the sixth reaches them. The cell is
  // invalid at once but leaves the cache a tick later.
  Ticks(5);
  ASSERT_TRUE(cell->IsValid() && cell->particleObj);
  Ticks(1);
  EXPECT_FALSE(cell->IsValid());
  Ticks(1);
  EXPECT_THAT(Playing(), IsEmpty());

  // The same cell comes back from the pool. The name "trail" belongs to a node inside the effect,
  // and the cell hangs on the kit's own node.
  EXPECT_EQ(kit.PlayParticle(once, "trail", {}, {}, layers::UI), cell);
  EXPECT_EQ(cell->node.Parent(), &kit.node);
  kit.GetParticleCtrl()->ForceParticleLayer(9);
  EXPECT_EQ(cell->particleObj->Find("trail")->Layer(), 9);
  // Reset goes back to the layer given to PlayParticle, not to one left from the cell's earlier
  // use.
  kit.GetParticleCtrl()->ResetParticleLayer();
  EXPECT_EQ(cell->particleObj->Find("trail")->Layer(), layers::UI);
  EXPECT_TRUE(cell->particleObj->ActiveInTree());
  kit.UnInitialize();
  EXPECT_FALSE(IsHeld("Particles/spark"));
}

TEST_F(ModelEffectsTest, FourIdleCellsAreKeptAndNoneThatNeverShowed) {
  // Removed before a tick has passed, so the cell has shown nothing and is not pooled.
  kit.RemoveParticle(kit.PlayParticle(once));
  EXPECT_EQ(kit.GetParticleCtrl()->DestroyPool(), 0);
  // Six cells run out, four stay in the pool and two are dropped. The asset is held until the pool
  // is emptied.
  for (int i = 0; i < 6; ++i) kit.PlayParticle(once);
  Ticks(8);
  EXPECT_EQ(kit.GetParticleCtrl()->DestroyPool(), 4);
  EXPECT_FALSE(IsHeld("Particles/spark"));
}

TEST_F(ModelEffectsTest, UnknownAndMissingEffectsAndThoseThatGoWithTheirBoneLeaveNothing) {
  // A tick goes by before the nodes are counted, so that the model's own first step does not
  // change the number compared at the end.
  Ticks(1);
  const int nodes = Node::Count();
  EXPECT_FALSE(kit.PlayParticle(99));
  kit.PlayParticle(broken);
  Node& tail = MakeNode("tail", &kit.node);
  kit.PlayParticle(looping, "tail");
  DestroyNow(&tail);
  Ticks(3);
  EXPECT_THAT(Playing(), IsEmpty());
  EXPECT_EQ(Node::Count(), nodes);
  EXPECT_FALSE(IsHeld("Particles/spark"));
}

TEST_F(ModelEffectsTest, StandingEffectsComeOnceAndThoseOfScenesOnlyWhileAllowed) {
  // The first effect is free, the second is for scenes only, and the third, without a flag or a
  // place, is left out even when scene effects are allowed. Here "root" ends on the kit's own
  // node, whereas an animation's "root" is shown as a bone.
  constexpr int ids[] = {looping, looping, looping}, sceneOnly[] = {0, 1};  // the row is short of a third
  constexpr std::string_view places[] = {"root", "buffb#0,1,0"};
  GivenRows(tableSailorModelDao,
            {{.ModelId = id, .IsPlayerSceneParticle = sceneOnly, .ParticleIds = ids, .ParticleArgs = places}});
  kit.OnSceneModelLoaded();
  kit.OnSceneModelLoaded();
  EXPECT_THAT(Playing(), ElementsAre("2 +0"));
  kit.SetShowSceneParticle(true);
  EXPECT_THAT(Playing(), ElementsAre("2 +0", "2 buffb+1"));
  kit.SetShowSceneParticle(false);
  EXPECT_THAT(Playing(), ElementsAre("2 +0"));
}

TEST_F(ModelEffectsTest, TheNextAnimationEndsLoopingEffectsAndLetsUnboundOnesPlayOut) {
  GivenAnimation(std::array{once, looping}, std::array{0, 0});
  // Set before the animation plays, because the new cell takes the model's layer as its default.
  kit.node.SetLayer(layers::Recruit);
  AnimationOf(kit).Play("hit");
  EXPECT_THAT(Playing(), ElementsAre("1 root+0", "2 buffb+1"));
  EXPECT_EQ(kit.GetParticleCtrl()->particleCache[0]->DefaultLayer(), layers::Recruit);
  // Both are unbound: the looping effect would not end by itself and is ended, while the other
  // keeps its 1.5 seconds.
  AnimationOf(kit).Play("stand");
  Ticks(1);
  EXPECT_THAT(Playing(), ElementsAre("1 root+0"));
}

TEST_F(ModelEffectsTest, ABoundEffectIsNotEndedForHavingTheCellOfTheOneBefore) {
  GivenAnimation(std::array{once}, std::array{1});
  AnimationOf(kit).Play("hit");
  Ticks(8);
  // The first cell has gone back to the pool by now and is handed out again. Ending the earlier
  // play must not end the new one that shares its cell.
  AnimationOf(kit).Play("hit", 0.f);
  Ticks(1);
  EXPECT_THAT(Playing(), ElementsAre("1 root+0"));
  // Bound to its animation, the effect ends with it, although its Duration has not run out.
  AnimationOf(kit).Play("stand");
  Ticks(1);
  EXPECT_THAT(Playing(), IsEmpty());
}
}
