/*
 * Tests how a cell gets the model of its hero and how that model jumps to another place. Loading
 * and jumping advance only when they are ticked, so the tests poll both until they are done.
 */
#include "features/formations/models/CellModelLoadHelper.h"
#include "features/formations/models/JumpFunc.h"

#include "assets/load_events/ModelLoadEvent.h"
#include "engine/nodes/Component.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "queries/TableSailorModelBlo.h"

namespace {
constexpr int joran = 111001, mira = 112001;

struct Owner : Component {
  int loaded = 0;
  void Count() { ++loaded; }
};

struct CellModel : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    owner = MakeNode("cell", nullptr).Add<Owner>();
    loads.Initialize(*owner);
    // The load manager must know its owner before the helper gets hold of it.
    helper.emplace(owner->node, loads, "ladder", Callback<void()>{&*owner, &Owner::Count}, true);
  }
  void TearDown() override {
    // The model is given back while the load manager still works, and the node both depend on goes
    // last.
    helper->UnloadModel();
    helper.reset();
    loads.Uninitialize();
    DestroyNow(&owner->node);
    Paged::TearDown();
  }
  void Show(int heroId) {
    helper->SetData(heroId, 0);
    helper->LoadModel();
    // Each poll moves the loads and the helper on, then looks for the model.
    EXPECT_TRUE(Until([&] { return loads.Tick(), helper->Update(), helper->Model(); }));
  }
  Handle<Owner> owner;
  LoadEventManager loads;
  std::optional<CellModelLoadHelper> helper;
};

TEST_F(CellModel, ChangesWithItsHeroOnly) {
  Show(joran);
  const Handle<Node> first = helper->Model();
  EXPECT_EQ(first->Name(), std::to_string(helper->ModelId()));
  EXPECT_EQ(first->Parent(), &owner->node);
  Show(joran);
  EXPECT_EQ(helper->Model(), first);
  EXPECT_EQ(owner->loaded, 1);

  const int before = helper->ModelId();
  Show(mira);
  EXPECT_NE(helper->ModelId(), before);
  // The former hero's model must no longer be held.
  EXPECT_EQ(loads.GetLoadEvent<ModelLoadEvent>(before, std::string("ladder"))->RefCount(), 0);

  // No hero means model id 0 and no model, at once.
  helper->SetData(-1, 0);
  helper->LoadModel();
  EXPECT_EQ(helper->ModelId(), 0);
  EXPECT_FALSE(helper->Model());
}

TEST_F(CellModel, JumpsOntoAnotherPlaceAndStandsThere) {
  Show(joran);
  Node& model = *helper->Model();
  const Vec3 from{2, 0, 0}, to{0, 0, 1};
  JumpFunc jump(helper->ModelId(), model);
  jump.JumpForward(from, to);
  const float duration = jump.GetDuration();
  EXPECT_GT(duration, 0);
  jump.Update();
  EXPECT_LT(Distance(model.LocalPosition(), from), Distance(model.LocalPosition(), to));
  // A duration of 0 says that no jump is running.
  EXPECT_TRUE(Until([&] { return jump.Update(), jump.GetDuration() == 0; }, duration + 5));
  EXPECT_EQ(model.LocalPosition(), to);

  jump.JumpBackward(to, from);
  // The reset must cancel the jump back before it moves the model.
  jump.Reset();
  Frames(3);
  jump.Update();
  EXPECT_EQ(model.LocalPosition(), to);
}
}
