#include "content/BuiltInContent.h"
#include "host/assets/Packer.h"
#include "host/assets/Resources.h"
#include "host/testing/HostTest.h"

namespace Ombrel {
namespace {

using namespace Host;
using ContentTest = Host::Testing::HostTest;

TEST_F(ContentTest, EveryFileLoads) {
  The<Resources>().AddFolders(BuiltInContent());
  Packer packer(BuiltInContent());
  for (auto& problem : packer.Problems()) ADD_FAILURE() << problem;
}

}  // namespace
}  // namespace Ombrel
