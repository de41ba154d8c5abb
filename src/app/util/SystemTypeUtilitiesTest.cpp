/*
 * Looks up a listener type by its full name and asks which interfaces it has, then checks the two
 * warnings.
 */
#include "app/util/SystemTypeUtilities.h"

#include "app/events/EventBase.h"
#include "host/testing/HostTest.h"

namespace Ombrel::KeldraUtilities::SystemTypeUtilities {
namespace {

using EventsFramework::IEventListener;
using SystemTypeUtilitiesTest = Host::Testing::HostTest;

TEST_F(SystemTypeUtilitiesTest, TellsWhichInterfacesANamedTypeHas) {
  auto type = ConvertStringToType("Ombrel.ApplicationEvents.Components.PauseEventListener");
  EXPECT_TRUE(TypeImplementsInterface<IEventListener<bool>>(type));
  // Each argument list makes an interface of its own, so a plain "no" comes back without a
  // warning.
  EXPECT_FALSE(TypeImplementsInterface<IEventListener<>>(type));

  EXPECT_FALSE(TypeImplementsInterface<Host::Component>(type));
  // The name lacks its namespace, so the look-up gives null.
  EXPECT_FALSE(TypeImplementsInterface<IEventListener<>>(ConvertStringToType("PauseEventListener")));
  EXPECT_THAT(TakeLog(), testing::ElementsAre("Class type Host.Component is not an interface",
                                              "Type or interface is null on TypeImplementsInterface"));
}

}  // namespace
}  // namespace Ombrel::KeldraUtilities::SystemTypeUtilities
