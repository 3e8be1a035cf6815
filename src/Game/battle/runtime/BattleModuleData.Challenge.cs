namespace Game.Battle;

/// <summary>The run's challenge: rules on top of the battle and an end of its own. Without one, the battle is as always.</summary>
public sealed partial class BattleModuleData
{
    private ChallengeModeBase? mChallenge;

    public void Challenge_UpdateMode(int id, BattleSource source)
    {
        Challenge_Init(id);
        if (ActiveData is { } activity)
            SetMode((GameMode)activity.Type, source);
    }

    public bool Challenge_ismainchallenge() => mChallenge is not null && isEnterSourceMain();

    public void Challenge_DeInit()
    {
        mChallenge?.DeInit();
        mChallenge = null;
    }

    public void Challenge_Start() => mChallenge?.Start();

    public void Challenge_SetUIParent(SceneObject parent) => mChallenge?.SetUIParent(parent);

    public void Challenge_SendEvent(string name, object? body) => mChallenge?.SendEvent(name, body);

    public object? Challenge_GetEvent(string name) => mChallenge?.GetEvent(name);

    public void Challenge_MonsterDead() => mChallenge?.MonsterDead();

    public void Challenge_GetRewards() => mChallenge?.GetRewards();

    public string Challenge_GetSuccessString() => mChallenge?.GetSuccessString() ?? "";

    public List<string> Challenge_GetConditions() => mChallenge?.GetConditions() ?? [];

    public bool Challenge_RecoverHP() => mChallenge?.RecoverHP ?? true;

    public bool Challenge_DropExp() => mChallenge?.DropExp ?? true;

    public bool Challenge_AttackEnable() => mChallenge?.AttackEnable ?? true;

    public bool Challenge_BombermanEnable() => mChallenge?.BombermanEnable ?? false;

    public float Challenge_BombermanTime() => mChallenge?.BombermanTime ?? 0.5f;

    public bool Challenge_MonsterHide() => mChallenge?.GetMonsterHide() ?? false;

    public float Challenge_MonsterHideRange() => mChallenge?.GetMonsterHideRange() ?? float.MaxValue;
}
