using Com.Base;

namespace Com.Manager;

/// <summary>Changes from one map to the next: removes what was placed on the old one, then tells the scripts of the new one.</summary>
public sealed partial class ScenesManager : BaseManager
{
    public const string MAP_OBJ_NAME = "Map";
}
