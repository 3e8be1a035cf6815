using System.Numerics;

namespace Game.Battle;

/// <summary>The mark on the ground where something will come down.</summary>
public static class WarningMark
{
    /// <param name="oldMark">An earlier mark, which is used again if it is still there.</param>
    public static SceneObject? Show(SceneObject? oldMark, Vector3 position, float scale, bool playSound,
        [IdOf("Fx_fx")] int effectID, float growSeconds, Action<SceneObject>? onLoaded)
    {
        if (GameLogic.PlayEffect(effectID, position, oldMark.Exists() ? oldMark : null, playSound) is not { } mark)
            return null;
        var from = mark.Transform.LocalScale;
        if (growSeconds <= 0)
            mark.Transform.LocalScale = new(scale);
        else
            Grow(mark, from, new(scale), growSeconds);
        onLoaded?.Invoke(mark);
        return mark;
    }

    /// <summary>Lets the mark grow until it is put away. After that, the same object may be another mark in the next room.</summary>
    private static void Grow(SceneObject mark, Vector3 from, Vector3 to, float growSeconds)
    {
        var effect = new OwnEffect();
        effect.ShowInRoom(mark);
        Tweens.New().Change(growSeconds, progress =>
        {
            if (effect.Shown.Exists())
                mark.Transform.LocalScale = Vector3.Lerp(from, to, progress);
        });
    }
}
