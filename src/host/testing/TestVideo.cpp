#include "host/testing/TestVideo.h"

namespace Host::Testing {

Files::Path TestVideo() { return LUMORA_TEST_VIDEO; }

}  // namespace Host::Testing
