#pragma once

// Registers the types of every library. The build writes its body, for the library `all-types`.
void RegisterAllTypes();
