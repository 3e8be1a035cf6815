using Engine.Ui;
using Game.Core;
using Game.Services;

namespace Game.Ui;

/// <summary>Lies on a window that only tells something: a tap beside its buttons closes it, as the back key does.</summary>
public sealed class TapAnywhere : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent e)
    {
        // The window itself may lie in a list, as the pages of home do.
        if (e.Target?.GetComponentInParent<Control>() != SceneObject.GetComponentInParent<Control>())
            return; // what he has tapped has its own work
        SoundManager.Instance?.PlayUI((int)SoundButtonType.eButton_Small);
        var server = LogicClient.GetSingleton();
        var sentBefore = server.SentCount;
        BackKey.Instance.Press();
        if (server.SentCount != sentBefore)
            ServerWait.LetGainsFlyFrom(new(e.Position, 0));
    }
}
