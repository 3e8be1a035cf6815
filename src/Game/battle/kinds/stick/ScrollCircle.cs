// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Engine.Ui;
using Qel.Util;

namespace Game.Battle;
public enum JoyNameType
{
    MoveJoy = 0,
    AttackJoy = 1,
}

/// <summary>
/// The stick on the screen. It comes to where the finger lands and tells the hero where the finger pulls; the arrow keys pull it
/// too. While the hero has a super skill, a tap alone does not move it: two taps fire the skill.
/// </summary>
public sealed class ScrollCircle : Component, IStick, IPointerDown, IPointerUp, IDrag
{
    /// <summary>Called for two quick taps. While it is set, a press does not start the stick.</summary>
    public static Action? OnDoubleClick { get => null; set { } }

    public static event Action<JoyData, bool> On_JoyTouchStart { add { } remove { } }
    public static event Action<JoyData, bool> On_JoyTouching { add { } remove { } }
    public static event Action<JoyData, bool> On_JoyTouchEnd { add { } remove { } }
    public JoyNameType JoyType { get; set; } = default !;
    public bool bShowDirection { get; set; } = default !;
    /// <summary>Where the keys put their finger.</summary>
    public Vector2 Rest => throw new System.NotImplementedException();
    public float Reach => throw new System.NotImplementedException();

    public void OnPointerDown(PointerEvent e) => throw new System.NotImplementedException();
    public void OnPointerDown(Vector3 pos) => throw new System.NotImplementedException();
    public void OnDrag(PointerEvent e) => throw new System.NotImplementedException();
    public void OnPointerUp(PointerEvent e) => throw new System.NotImplementedException();
    /// <summary>Works out how far and where the finger pulls.</summary>
    public void DealDrag(Vector2 pos, bool updateui) => throw new System.NotImplementedException();
    /// <summary>From the screen to the place where the stick hangs.</summary>
    public Vector3 GetPos(Vector2 screen) => throw new System.NotImplementedException();
    public void RestPosition() => throw new System.NotImplementedException();
    /// <summary>The player has changed the stick's size.</summary>
    public void OnValueChange() => throw new System.NotImplementedException();
}
