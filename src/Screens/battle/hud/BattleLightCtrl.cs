using Qel.Util;

namespace Screens.Battle;

/// <summary>Shows how long the hero's light still burns in a dark room.</summary>
public sealed partial class BattleLightCtrl : HudPart
{
    private static readonly Color red = new(1, 0, 0, 1);

    [View] private Label LightTime = null!;

    private readonly SequencePool clock = new();
    private int lightSecondsLeft = -1;

    public override void Open() => ShowLightTime(-1);

    public override void Close() => ShowLightTime(-1);

    public override void OnNotification(INotification notification)
    {
        if (notification is { Name: NotifyConst.On_Light_TimeUpdata_OnCall, Body: int seconds })
            ShowLightTime(seconds);
        else if (notification is { Name: NotifyConst.On_Hunting_KillTarget_OnCall, Body: BattleHuntCtrl.RaceAnnounced })
            LightTime.Text = "";
    }

    /// <summary>Shows the time that is left, and counts it down.</summary>
    /// <param name="seconds">0 when the light is out; -1 where the hero needs no light.</param>
    private void ShowLightTime(int seconds)
    {
        clock.Clear();
        lightSecondsLeft = seconds;
        SceneObject.SetActive(seconds >= 0);
        UpdateLightTime();
    }

    private void UpdateLightTime()
    {
        LightTime.Color = lightSecondsLeft > 0 ? Color.White : red;
        LightTime.Text = lightSecondsLeft < 0 ? "" : LightText();
        if (lightSecondsLeft <= 0)
            return;
        lightSecondsLeft--;
        clock.After(1, UpdateLightTime);
    }

    private string LightText() => lightSecondsLeft == 0 ? Text("新手引导104") : Text("新手引导_103", lightSecondsLeft);
}
