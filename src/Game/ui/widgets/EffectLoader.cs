using Engine.Ui;
using Game.Battle;
using Game.Services;

namespace Game.Ui;

/// <summary>The place of one effect on a screen: the next one takes over its object, and closing the screen ends it.</summary>
public sealed class EffectLoader
{
    private UiEffect? playing;

    /// <summary>For a light that would hide what it belongs to: the effect lies below all else in its place.</summary>
    public bool LiesBehind { get; init; }

    /// <summary>Plays an effect by its number, with its sound. One that has no row plays nothing.</summary>
    public void PlayUIEffect([IdOf("Fx_fx")] int fxId, Transform? parent, bool playSound = true)
    {
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(fxId) is not { Path: { } recipe } row)
        {
            StopLoad();
            return;
        }

        // A light that stays shines on when its screen is only drawn anew.
        if (playing is not { IsRunning: true, IsEndless: true } || playing.Recipe != recipe || playing.Transform.Parent != parent)
            Begin(recipe, parent);
        if (playSound)
            SoundManager.Instance?.PlayUI(row.SoundID);
    }

    /// <summary>Plays it, or ends it.</summary>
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
            playing = new SceneObject("Effect", new RectTransform()).AddComponent<UiEffect>();
        GameTools.SetParentNormal(playing.Transform, parent);
        if (LiesBehind)
            playing.Transform.SetAsFirstSibling();
        playing.SceneObject.SetActive(true);
        playing.Recipe = recipe;
    }
}
