namespace Game.Battle;

/// <summary>A button in the floor. Towers that listen to it fire when the hero steps on it.</summary>
public sealed class Goods1101 : HoldingGround
{
    private const float RaisedHeight = 0.128f, PressedHeight = 0.07f;

    private Transform? button;

    protected override void Init() => button = SceneObject.Find("button")?.Transform;

    protected override void HoldHero()
    {
        Press(PressedHeight);
        GameLogic.Release.MapCreatorCtrl.Event_Button1101?.Invoke();
    }

    protected override void ReleaseHero() => Press(RaisedHeight);

    private void Press(float height)
    {
        if (button is not null)
            button.LocalPosition = button.LocalPosition with { Y = height };
    }
}
