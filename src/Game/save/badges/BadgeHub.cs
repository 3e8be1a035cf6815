using Game.Ui;

namespace Game.Save;

/// <summary>
/// The badge of a page with ways to many windows: due when something waits in one of them. A window that is not built yet
/// keeps quiet, as the player could not answer it.
/// </summary>
public sealed class BadgeHub(params (WindowID Window, Func<LocalSave, bool> IsDue)[] members)
{
    public bool IsDue(LocalSave save) => Array.Exists(members, member => WindowUI.IsBuilt(member.Window) && member.IsDue(save));
}
