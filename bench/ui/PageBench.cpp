#include <benchmark/benchmark.h>

#include <unistd.h>

#include "assets/AssetManager.h"
#include "engine/bundles/Bundle.h"
#include "engine/device/Paths.h"
#include "engine/layout/Groups.h"
#include "engine/lists/InfiniteList.h"
#include "engine/nodes/Engine.h"
#include "engine/scenes/Scenes.h"
#include "engine/templates/Outline.h"
#include "features/bag/page/BagPage.h"
#include "tables/TableBagConfig.h"
#include "tables/TableItem.h"
#include "ui/pages/PageFactory.h"
#include "ui/pages/QXPage.h"

namespace {
struct BusyRow : InfinityBaseItem {
  Ui<Text> name{this, "name"};

  static void Blank(Node& node) {
    node.GetOrAdd<Rect>().SetSize({300, 10});
    MakeNode("name", &node).Add<Text>().SetSize(8);
  }
};

// 200 widgets in a grid, and a list of which 50 rows are seen. Each opening writes all texts anew.
struct BusyPage : QXPage {
  UiList<Text> labels{this, "labels"};
  Ui<InfiniteList> rows{this, "rows"};
  int filled = 0;

  static void Blank(Node& node) {
    Node& grid = MakeNode("labels", &node);
    grid.GetOrAdd<Rect>().SetSize({900, 700});
    grid.Add<GridLayout>();
    for (int i = 0; i < 200; ++i) {
      Node& widget = MakeNode("widget", &grid);
      if (i % 2 == 0) widget.Add<Text>();
      if (i % 2 == 1) widget.Add<Image>();
      if (i % 4 == 1) widget.Add<Button>();
    }
    Node& list = MakeNode("rows", &node);
    ScrollView::Blank(list);
    list.rect->SetSize({300, 700});
    BusyRow::Blank(MakeNode("item", &list));
    list.Add<InfiniteList>();
  }

  void DoOpen() override {
    QXPage::DoOpen();
    const int round = Param<int>();
    for (int i = 0; i < labels.Count(); ++i) labels[i].SetMain(round + i);
    filled = 0;
    rows.Show(std::views::iota(round, round + 1000), [this](BusyRow& row, int number) {
      row.name = fmt::format("Sailor {}", number);
      ++filled;
    });
  }
};
PageClass<BusyPage> entry{"BusyPage", {.alwaysInMemory = true}};

// 200 widgets: forty cards of five.
struct CrewCard : Component {
  Ui<Text> name{this, "name"}, level{this, "level"}, power{this, "power"};
  Ui<Image> face{this, "face"};
  Ui<Button> hireBtn{this, "hireBtn"};
};
struct CrewPage : QXPage {
  UiList<CrewCard> cards{this, "cards", 40};
};
PageClass<CrewPage> crewPageEntry{"CrewPage"};
constexpr std::string_view crewOutline = R"(CrewPage :crew "Crew"
  .panel.grow
    cards.grid.scroll
      .card.row
        face.small :parrot
        .tight.grow  name.strong text="Marlin"  level.caption text="Lv. 40"  power text="41250"
        hireBtn.slim
)";

// The client as it is after the login, without a server.
class Game {
 public:
  Game() {
    ThePaths().MoveTo(folder);
    AssetManager::Instance().Init();
    while (!AssetManager::Instance().IsInitialized()) TheEngine().Frame(0);
    const auto maps = Bundle::Open(ThePaths().Package() + "/android/maps.ab");
    LoadSceneNow("Start");
    PageManager::Instance().Initialize();
    PageManager::Instance().SetPageFactory(std::make_unique<PageFactory>());
  }
  ~Game() {
    PageManager::Instance().ClearCache();
    for (Node* node : TopNodes()) DestroyNow(node);
    TheEngine().Frame(0);
    EndRun();
    std::filesystem::remove_all(folder);
  }

 private:
  const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("pages-{}", getpid());
};

void OpenCachedPage(benchmark::State& state) {
  Game game;
  int round = 0;
  OpenPage("BusyPage", round);
  TheEngine().Frame(0.02);
  for (auto _ : state) {
    state.PauseTiming();
    ClosePage("BusyPage");
    TheEngine().Frame(0.02);
    state.ResumeTiming();
    OpenPage("BusyPage", ++round);
    TheEngine().Frame(0.02);
  }
  const int filled = PageManager::Instance().GetPage<BusyPage>()->filled;
  state.counters["rows"] = filled;
  if (filled < 50) state.SkipWithError("fewer than 50 rows are seen");
}
BENCHMARK(OpenCachedPage)->Unit(benchmark::kMicrosecond);

Node& MakeCrewPage() {
  Node& page = *outlineKit.make(*Outline::Read(crewOutline), "CrewPage.page");
  page.SetParent(PageManager::Instance().Root(), Keep::Local);
  TheEngine().Frame(0.02);
  return page;
}

void MakeOutlinedPage(benchmark::State& state) {
  Game game;
  for (auto _ : state) {
    Node& page = MakeCrewPage();
    state.PauseTiming();
    DestroyNow(&page);
    state.ResumeTiming();
  }
}
BENCHMARK(MakeOutlinedPage)->Unit(benchmark::kMicrosecond);

void StandingOutlinedPage(benchmark::State& state) {
  Game game;
  MakeCrewPage();
  for (auto _ : state) TheEngine().Frame(0.02);
}
BENCHMARK(StandingOutlinedPage)->Unit(benchmark::kMicrosecond);

void FillBag() {
  constexpr int stacks = 1000, bagType = msg::BagType::CUSTOM_ITEM_BAG;
  const std::string head(5, '\n'), emptyCells(60, '\t');
  std::string items = head;
  for (int id = 1; id <= 200; ++id)
    items += fmt::format("{}\t1001\t2\t{}\tItem {}\t\titem_17{}\n", id, bagType, id, emptyCells);
  if (!tableBagConfigDao.Load(head + fmt::format("1\t{}\t{}{}", bagType, stacks, emptyCells)) ||
      !tableItemDao.Load(items))
    throw std::runtime_error("the tables of the bag are wrong");
  msg::ContainerUpdateData bag{.bagType = bagType, .totalSize = stacks};
  for (int i = 0; i < stacks; ++i)
    bag.cells.push_back(msg::Cell{i, msg::Item{.itemId = i % 200 + 1, .itemType = 1001, .itemNumber = i + 1}});
  Bag().UpdateBagContainer(bag);
}

void OpenBagOf1000Stacks(benchmark::State& state) {
  Game game;
  FillBag();
  for (auto _ : state) {
    OpenPage("BagPage");
    TheEngine().Frame(0.02);
    state.PauseTiming();
    ClosePage("BagPage");
    PageManager::Instance().ClearCache();
    TheEngine().Frame(0.02);
    state.ResumeTiming();
  }
}
BENCHMARK(OpenBagOf1000Stacks)->Unit(benchmark::kMicrosecond);

void ScrollBagOf1000Stacks(benchmark::State& state) {
  Game game;
  FillBag();
  OpenPage("BagPage");
  TheEngine().Frame(0.02);
  auto& grid = *PageManager::Instance().GetPage<BagPage>()->node.FindDeep("grid")->Get<InfiniteList>();
  int row = 0;
  const auto frame = [&] {
    grid.ScrollTo(++row % 240);
    TheEngine().Frame(0.02);
  };
  for (int i = 0; i < 10; ++i) frame();
  const int nodes = Node::Count();
  for (auto _ : state) frame();
  if (Node::Count() > nodes) state.SkipWithError("scrolling made new cells");
}
BENCHMARK(ScrollBagOf1000Stacks)->Unit(benchmark::kMicrosecond);
}
