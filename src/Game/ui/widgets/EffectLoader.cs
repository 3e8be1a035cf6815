using Engine.Ui;
using Game.Battle;
using Game.Services;

namespace Game.Ui;

/// <summary>Plays effects on a screen, one at a time: a new effect replaces the last one. They end when the screen is closed.</summary>
public sealed class EffectLoader
{
    private UiEffect? playing;

    /// <summary>Whether the effect is drawn behind the other children of its parent, so that it does not hide them.</summary>
    public bool IsBehind { get; init; }

    /// <summary>How large effects are that begin from now on.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Plays an effect with its sound. An id without a row only ends the last effect.</summary>
    public void PlayUIEffect([IdOf("Fx_fx")] int fxId, Transform? parent, bool playSound = true)
    {
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(fxId) is not { Path: { } recipe } row)
        {
            StopLoad();
            return;
        }

        // An endless effect goes on when its screen is only drawn again.
        var goesOn = playing is { IsRunning: true, IsEndless: true } && playing.Recipe == recipe && playing.Transform.Parent == parent;
        if (!goesOn)
            Begin(recipe, parent);
        if (playSound)
            SoundManager.Instance?.PlayOnce(row.SoundID);
    }

    /// <summary>Plays an effect, or ends the last one.</summary>
    public void Show(bool isOn, [IdOf("Fx_fx")] int fxId, Transform? parent, bool playSound = true)
    {
        if (isOn)
            PlayUIEffect(fxId, parent, playSound);
        else
            StopLoad();
    }

    public void StopLoad()
    {
        if (playing.Exists())
            playing.SceneObject.SetActive(false);
    }

    private void Begin(string recipe, Transform? parent)
    {
        if (!playing.Exists())
        {
            var effect = new SceneObject("Effect", new RectTransform());
            effect.AddComponent<LayoutItem>().Free = true; // it plays over a row or column, and takes no room there
            playing = effect.AddComponent<UiEffect>();
        }

        GameTools.SetParentNormal(playing.Transform, parent);
        playing.Transform.LocalScale = new(Scale, Scale, 1);
        if (IsBehind)
            playing.Transform.SetAsFirstSibling();
        playing.SceneObject.SetActive(true);
        playing.Recipe = recipe;
    }
}
