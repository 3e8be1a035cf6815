using Com.Base;
using Engine;

namespace Game.Battle;

/// <summary>
/// What belongs to one battle. Each manager is made when it is first asked for, and <see cref="Release"/> lets go of them all,
/// so the next battle begins with new ones. The launcher puts the hub on the root object.
/// </summary>
public sealed partial class ReleaseManager : BaseManager
{
    /// <summary>Takes the battle down.</summary>
    public void Release()
    {
        // SOON the managers
        GameTime.Scale = 1;
    }

    protected override void Awake()
    {
        base.Awake();
        GameLogic.SetRelease(this);
    }
}
