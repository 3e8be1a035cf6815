/*
 * Holds level and experience and copies them into expBar, which goes out with the BATTLE_EXP_UP
 * notice. InitExp loads the experience of the levels and has to run before AddExp, which lets
 * expBar do the counting and takes the results back.
 */
using Game.App;
using Game.Services;

namespace Game.Battle;

/// <summary>The hero's experience within one battle.</summary>
public sealed partial class EntityData
{
    private readonly ProgressAniManager expBar = new();
    private readonly Dictionary<int, float> expOfLevels = [];

    public int MaxLevel { get; private set; }

    public int Level { get; private set; } = 1;

    public float Exp { get; private set; }

    public void InitExp()
    {
        // Level is left as it is; only the experience starts again.
        Exp = 0;
        expOfLevels.Clear();
        foreach (var row in LocalModelManager.Instance.Exp_exp.GetAllBeans())
            expOfLevels[row.LevelID] = row.Exp;
        UpdateExp();
    }

    public void UpdateExp()
    {
        expBar.MaxLevel = MaxLevel;
        expBar.Init(Level, Exp, expOfLevels);
        Notice.Send(NotifyConst.BATTLE_EXP_UP, expBar);
    }

    public void SetCurrentExpLevel(float exp, int level)
    {
        Exp = exp;
        Level = level;
        UpdateExp();
    }

    public float GetCurrentExp() => Exp;

    public int GetLevel() => Level;

    public bool IsMaxLevel() => Level >= MaxLevel;
}
