/*
 * Runs pages whose logic is a Lua script, from the signed module in the assets to presses on the
 * page's widgets. The fixture writes a page template and a module into a loose folder, loads the
 * module, and opens the page by name. Each file must carry the publisher's signature, or the
 * script class does not appear. Two further tests cover the holders that keep events under keys
 * and the pools that reuse objects.
 */
#include "engine/bundles/FindAsset.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/widgets/Toggle.h"
#include "framework/core/Singleton_Enjin.h"
#include "kit/game/Paged.h"
#include "startup/patches/Publisher.h"
#include "startup/scripts/ILRTInstance.h"
#include "startup/scripts/ScriptCallback.h"
#include "startup/scripts/UIViewMono.h"
#include "ui/pages/PageManager.h"

namespace {
// The script writes what it does into the title, where the tests read it. Update would overwrite
// that text, so finding "welcome" or "turn 12" there also shows that it was not run.
constexpr const char* lottery = R"(
HotFixPage = {Lottery = {}}
local Lottery = HotFixPage.Lottery
function Lottery:init(name, page) self.page, self.view, self.draws = page, page:GetViewMono(), 0 end
function Lottery:Say(text) self.view:GetValueByKey("title"):SetText(text) end
function Lottery:DoOpen()
  self:Say("welcome")
  self.view:AddEvent("draw", self.view:GetValueByKey("draw"), function()
    self.draws = self.draws + 1
    self:Say("draws: " .. self.draws)
  end)
  self.view:AddEvent("spin", self.view:GetValueByKey("spin"), function(on)
    if on then self.page:CallStartCoroutine("Spin", 10) else self.page:CallStopCoroutine("Spin") end
  end)
end
function Lottery:Spin(from)
  for turn = from, 1000 do self:Say("turn " .. turn) coroutine.yield() end
end
function Lottery:DoRefresh() end
function Lottery:DoClose(immediately) self.view:Set("closed", immediately) end
function Lottery:Update() self:Say("every frame") end
function Lottery.Larger(a, b) return a > b end
)";

// There are four keys but three values, so "lost" names a widget that has no entry.
constexpr const char* page =
    R"(Lottery  rect=stretch  +ILPage ScriptTypeName="HotFixPage.Lottery" _alwaysInMemory=true viewMono=@.UIViewMono +UIViewMono keys=["title", "draw", "spin", "lost"] values=[@title.Text, @draw.Button, @spin.Toggle]
  title  pos=(0,200,0) size=(400,40)  +Text
  draw  size=(100,40)  +Image +Button
  spin  pos=(0,-100,0) size=(100,40)  +Image +Toggle
)";

struct ScriptPages : Paged, Publisher {
  // Files from an earlier call are overwritten, but without symbols an older symbols file stays in
  // place. A test that loads several modules has to put the one with symbols last.
  void Load(const std::string& module, const std::string& symbols = "") {
    const std::filesystem::path folder = ThePaths().persistent + "/loose";
    ASSERT_TRUE(WriteFile(folder / "restobundle/pages/Lottery.template", page));
    ASSERT_TRUE(WriteFile(folder / "DLLRes/DLLData.bytes", module));
    if (!symbols.empty()) ASSERT_TRUE(WriteFile(folder / "DLLRes/DLLDataPdb.bytes", symbols));
    TheAssetSources().AddFolder(folder);
    const Running loading = CoroutineManager::Instance().Run(ILRTInstance::Instance().LoadHotFixAssembly());
    ASSERT_TRUE(Until([&] { return loading.Done(); }));
  }
  void Open() {
    PageManager::Instance().OpenPage("Lottery");
    Frames(1);
  }
  static bool IsLoaded() { return static_cast<bool>(ILRTInstance::Instance().DLL().Find("HotFixPage.Lottery")); }
};
using namespace HotFixPage;
}

// The count starts from nothing at each opening. Had the script object been kept, the second round
// would show "draws: 4".
TEST_F(ScriptPages, RunTheirLogicAnewAtEachOpening) {
  Load(Signed(lottery), Signed("lines"));
  for (int opening = 0; opening < 2; ++opening) {
    Open();
    EXPECT_EQ(Texts().at(0), "welcome");
    Press("Lottery/draw");
    Press("Lottery/draw");
    EXPECT_EQ(Texts().at(0), "draws: 2");
    auto& view = *Find("Lottery")->Get<UIViewMono>();
    PageManager::Instance().CurrentPage()->Close();
    // The script's DoClose stored this value, so it proves that the script was told of an
    // immediate close.
    EXPECT_TRUE(view.Get("closed").GetOr(false));
    // A widget of another type gives null, whereas a key without a value throws.
    EXPECT_EQ(view.GetValueByKey<Toggle>("title"), nullptr);
    EXPECT_THROW(view.GetValueByKey("lost"), OutOfRange);
  }
}

TEST_F(ScriptPages, StartAndStopRoutinesAndServeAsCallbacks) {
  Load(Signed(lottery));
  Open();
  auto& spin = Find("Lottery/spin")->Get<Toggle>()->MainEvent();
  // The routine writes "turn 10" when it starts and goes on by one with each of the two frames,
  // which gives 12. The frames after the stop must not change it.
  spin.Fire(true);
  Frames(2);
  spin.Fire(false);
  Frames(2);
  EXPECT_EQ(Texts().at(0), "turn 12");

  const auto& module = ILRTInstance::Instance().DLL();
  // Larger is declared with a dot and takes no self, so it can be called with just the two
  // numbers.
  const auto larger = ScriptCallback<bool, int, int>(module.Method(module.Find("HotFixPage.Lottery"), "Larger"));
  EXPECT_TRUE(larger(2, 1) && !larger(1, 2));
}

TEST_F(ScriptPages, ComeOnlyFromThePublisher) {
  auto changed = Signed(lottery);
  // The last character was a line break, so the script would still run the same. The signature is
  // the sole reason to refuse it.
  changed.back() = ' ';
  // The third module is signed but is no valid Lua. The fourth is good itself, yet forged symbols
  // keep it from loading.
  const std::tuple<std::string, std::string, const char*> cases[] = {
      {changed, "", "DLLRes/DLLData is not signed"},
      {lottery, "", "DLLRes/DLLData is not signed"},
      {Signed("no (script"), "", "cannot be loaded"},
      {Signed(lottery), "forged", "DLLRes/DLLDataPdb is not signed"}};
  for (const auto& [module, symbols, error] : cases) {
    ExpectError(error);
    Load(module, symbols);
    EXPECT_FALSE(IsLoaded());
  }
  ExpectError("no script class");
  // A page whose script is not there reports an error, but still opens and can be closed.
  Open();
  PageManager::Instance().CurrentPage()->Close();
}

TEST_F(ScriptPages, KeepOneHolderUnderAKey) {
  auto& view = MakeNode("view").Add<UIViewMonoEx>();
  view.AddEvent("ok", [] {});
  Callback<void()> forWidget;
  // The key is taken, so the existing holder comes back and the second widget's callback stays
  // empty.
  EXPECT_TRUE(view.AddEvent("ok", &forWidget) && !forWidget);

  auto& listener = UIEventListener::Get(view.node);
  int heard = 0;
  const auto holder = view.AddEvent<int>("row", &listener.onPointerClick);
  // The first value is filled in with the listener by the click, the second is the caller's own
  // and is passed on to the action.
  std::get<1>(holder->values) = 7;
  holder->action = [&](Handle<UIEventListener> from, int value) { heard = from.Get() == &listener ? value : -1; };
  listener.onPointerClick(listener);
  EXPECT_EQ(heard, 7);
  // Under a taken key a holder of another type is refused with null, while asking for the wrong
  // type of object throws.
  EXPECT_FALSE(view.AddEvent("row", &forWidget));
  EXPECT_THROW(view.GetObject<std::string>("row"), InvalidCast);

  view.RemoveLister<int>("row");
  // A holder given back is the next one handed out, so its old action must be cleared or a new
  // event would run it.
  LambdaObjectPool<>::Relase(holder);
  EXPECT_EQ(view.AddEvent<int>("other", &listener.onPointerClick), holder);
  EXPECT_FALSE(holder->action);
}

TEST_F(ScriptPages, PoolsShrinkWhileHardlyAnythingIsInUse) {
  // Takes nodes from the pool and gives back those from index kept onwards, so 12 made and 1 kept
  // leave 11 idle. The handles returned include the ones already given back.
  const auto use = [](ObjectPool<Node>& pool, int made, int kept) {
    std::vector<Handle<Node>> taken;
    for (int i = 0; i < made; ++i) taken.push_back(pool.Get());
    for (int i = kept; i < made; ++i) pool.Release(taken[i]);
    return taken;
  };
  ObjectPool<Node> idle, small, busy;
  const auto nodes = use(idle, 12, 1);
  use(small, 10, 0);
  use(busy, 15, 3);
  ExpectError("already released to pool");
  // This node was released above. The second release is reported and must not put it into the pool
  // twice.
  idle.Release(nodes.back());
  Frames(125, 1);
  // After 125 seconds the first pool has shrunk from 11 idle nodes to 5. The second stays at 10
  // although none is in use, and the third keeps its 12 because three are in use. The check below
  // shows that dropped nodes are destroyed.
  EXPECT_EQ(std::tuple(idle.countInactive(), small.countInactive(), busy.countInactive()), std::tuple(5, 10, 12));
  EXPECT_FALSE(nodes.back());
}
