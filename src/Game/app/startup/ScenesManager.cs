using Com.Base;

namespace Com.Manager;

/// <summary>Changes from one map to the next: what was placed on the old one goes, then the scripts hear of the new one.</summary>
public sealed partial class ScenesManager : BaseManager
{
    public const string MAP_OBJ_NAME = "Map";
}
