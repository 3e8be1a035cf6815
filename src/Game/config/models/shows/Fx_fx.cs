using Game.Battle;

namespace TableTool;

/// <summary>A visual effect: its template, the body node that carries it, and the sound that comes with it.</summary>
[TableRow]
public sealed partial class Fx_fx
{
    public int FxID = -1;
    [IdOf("Sound_sound")] public int SoundID = -1;
    public string? Path;
    public int Node = -1; // 7: in a window
}

public sealed class Fx_fxModel(LocalModelManager tables) : LocalModel<Fx_fx, int>(tables)
{
    /// <summary>Shows an effect on an object of the running battle, with its sound.</summary>
    [ForScripts]
    public void CreateEffect(int fxId, Transform effectParent)
    {
        if (GetBeanById(fxId) is not { Path: { } path } row)
            return;
        GameLogic.EffectGet(path, effect =>
        {
            GameTools.SetParentNormal(effect, effectParent);
            if (row.SoundID > 0)
                GameLogic.PlayEffectSound(row.SoundID, effect.Transform.Position);
        });
    }
}
