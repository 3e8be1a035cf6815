// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Engine.Ui;
using Qel.Util;

namespace Game.Battle;
/// <summary>An arrow at the edge of the screen that points to somebody outside.</summary>
public sealed class ArrowTipCtrl : Component
{
    public void ChangeColor(Color color) => throw new System.NotImplementedException();
}

/// <summary>Counts down over something in the room: a ring that fills, and the time that is left.</summary>
public sealed class LightArrowCtrl : Component, IUpdate
{
    public void Show(bool show, float duration) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
    /// <summary>The second that runs counts as a whole one: "05", "1:16".</summary>
    public static string LeftTime(float seconds) => throw new System.NotImplementedException();
}
