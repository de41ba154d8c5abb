#pragma once

// Makes the listeners of the activity events known by name, after the application framework's types.
void RegisterActivityEventsTypes();
