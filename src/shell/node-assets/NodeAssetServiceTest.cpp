#include "app/testing/AppTest.h"
#include "host/assets/Packer.h"
#include "shell/node-assets/NodeAssetServiceInstaller.h"

namespace {

using namespace Host;
using namespace Ombrel::Shell;
using NodeAssets = Ombrel::Testing::AppTest;

TEST_F(NodeAssets, TheNodesLabelPicksItsArtWhileItsCatalogueIsLoaded) {
  for (std::string node : {"1", "12"}) {
    Files::Replace(Folder() / "map" / node / "node_selection_art.txt", "art of " + node);
    Files::Replace(Folder() / "map" / node / "labels.json", JsonText({{"*", Json::array({"node_" + node})}}));
  }
  std::string address = Packer({Folder() / "map"}).WriteTo(Folder() / "packed");
  NodeAssetServiceInstaller::InstallBindings(Services());
  auto service = Get<NodeAssetService>();

  Await(service->LoadCatalog(address));
  EXPECT_EQ(Await(service->LoadNodeSelectionArt<TextAsset>("12"))->Text(), "art of 12");
  EXPECT_EQ(Await(service->LoadNodeSelectionArt<TextAsset>("1"))->Text(), "art of 1");
  Await(service->UnloadCatalog(address));
  EXPECT_THROW(Await(service->LoadNodeSelectionArt<TextAsset>("12")), Exception);
}

}  // namespace
