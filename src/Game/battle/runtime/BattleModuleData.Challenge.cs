namespace Game.Battle;

/// <summary>The challenge of the run, which adds rules to the battle and decides when it ends. Without one the usual rules count.</summary>
public sealed partial class BattleModuleData
{
    private ChallengeModeBase? challenge;

    public void Challenge_UpdateMode(int id, BattleSource source)
    {
        Challenge_Init(id);
        if (ActiveData is { } activity)
            SetMode((GameMode)activity.Type, source);
    }

    public bool Challenge_ismainchallenge() => challenge is not null && isEnterSourceMain();

    public void Challenge_DeInit()
    {
        challenge?.DeInit();
        challenge = null;
    }

    public void Challenge_Start() => challenge?.Start();

    public void Challenge_SetUIParent(SceneObject parent) => challenge?.SetUIParent(parent);

    public void Challenge_SendEvent(string name, object? body) => challenge?.SendEvent(name, body);

    public object? Challenge_GetEvent(string name) => challenge?.GetEvent(name);

    public void Challenge_MonsterDead() => challenge?.MonsterDead();

    public void Challenge_GetRewards() => challenge?.GetRewards();

    public string Challenge_GetSuccessString() => challenge?.GetSuccessString() ?? "";

    public List<string> Challenge_GetConditions() => challenge?.GetConditions() ?? [];

    /// <summary>Whether the challenge has a condition of this kind.</summary>
    public bool Challenge_Has<T>() where T : ChallengeConditionBase => challenge?.Has<T>() == true;

    public bool Challenge_RecoverHP() => challenge?.RecoverHP ?? true;

    public bool Challenge_DropExp() => challenge?.DropExp ?? true;

    public bool Challenge_AttackEnable() => challenge?.AttackEnable ?? true;

    public bool Challenge_BombermanEnable() => challenge?.BombermanEnable ?? false;

    public float Challenge_BombermanTime() => challenge?.BombermanTime ?? 0.5f;

    public bool Challenge_MonsterHide() => challenge?.GetMonsterHide() ?? false;

    public float Challenge_MonsterHideRange() => challenge?.GetMonsterHideRange() ?? float.MaxValue;
}
