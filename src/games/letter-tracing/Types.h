#pragma once

// Makes the classes that letter tracing's packet and content name known.
void RegisterLetterTracingTypes();
