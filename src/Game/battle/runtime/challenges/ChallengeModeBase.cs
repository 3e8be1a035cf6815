using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Battle;

/// <summary>
/// A challenge: it adds rules to a run and decides when the run ends. An activity names it as "103:60,20", followed by further
/// conditions. These numbers name the classes.
/// </summary>
[Family]
public abstract partial class ChallengeModeBase
{
    private readonly List<ChallengeConditionBase> conditions = [];
    private bool hidesMonsters;
    private float hideRange = float.MaxValue;

    [ForScripts]
    public int ID { get; private set; }

    /// <summary>Whether the hero can be healed.</summary>
    public bool RecoverHP { get; set; } = true;

    public bool DropExp { get; set; } = true;

    /// <summary>Whether the hero and its pets attack.</summary>
    public bool AttackEnable { get; set; } = true;

    /// <summary>Whether the hero attacks by laying bombs, which burst after a time.</summary>
    public bool BombermanEnable { get; set; }

    public float BombermanTime { get; set; } = 0.5f;

    protected Stage_Level_activity mActivity { get; private set; } = null!;

    /// <summary>The text behind the number of the mode, such as "60,20"; null when there is none.</summary>
    protected string? mData { get; private set; }

    /// <summary>Where the screen shows the state of the challenge.</summary>
    protected SceneObject? mParent { get; private set; }

    public void Init(Stage_Level_activity activity)
    {
        mActivity = activity;
        if (activity.Args is not [var mode, .. var furtherRules])
        {
            SdkManager.CrashReport(GetType().Name, $"Stage_Level_activity[{activity.ID}] args.length == 0");
            return;
        }

        var parts = mode.Split(':');
        ID = int.TryParse(parts[0], out var id) ? id : 0;
        mData = parts.Length == 2 ? parts[1] : null;
        foreach (var rule in furtherRules)
            AddCondition(rule);
        OnInit();
    }

    /// <summary>Called when the window of the battle is open.</summary>
    public void Start()
    {
        OnStart();
        foreach (var condition in conditions)
            condition.Start();
    }

    public void DeInit()
    {
        foreach (var condition in conditions)
            condition.DeInit();
        conditions.Clear();
        OnDeInit();
    }

    public void SetUIParent(SceneObject? parent) => mParent = parent;

    public void SendEvent(string eventName, object? body) => OnSendEvent(eventName, body);

    public object? GetEvent(string eventName) => OnGetEvent(eventName);

    public void MonsterDead() => OnMonsterDead();

    /// <summary>Called when a condition has changed. The run is won when all conditions are met, else lost.</summary>
    public void CheckCondition()
    {
        if (conditions.Count == 0)
            return;
        if (conditions.TrueForAll(static condition => condition.Result == ChallengeConditionBase.Met))
            OnSuccess();
        else
            OnFailure();
    }

    public void OnSuccess() => Activities.End(isWin: true);

    public void OnFailure() => Activities.End(isWin: false);

    /// <summary>Shows how the gold that the player has won flies to his purse.</summary>
    public void GetRewards()
    {
        if (mActivity.Reward is [(int)PropType.eCurrency, (int)CurrencyType.Gold, var gold, ..])
            LocalSave.Instance.Purse.PlayFly?.Invoke(CurrencyType.Gold, gold, default, isReward: false);
    }

    /// <summary>The text that tells the player the goal.</summary>
    public string GetSuccessString() => OnGetSuccessString();

    public bool Has<T>() where T : ChallengeConditionBase => conditions.Exists(static condition => condition is T);

    public List<string> GetConditions() => [.. conditions.Select(static condition => condition.GetConditionString())];

    /// <summary>Hides enemies and their bullets that are further from the hero than this.</summary>
    public void SetMonsterHide(float range)
    {
        hidesMonsters = true;
        hideRange = range;
    }

    public bool GetMonsterHide() => hidesMonsters;

    public float GetMonsterHideRange() => hideRange;

    protected static string GetText([TextId] string id, params ReadOnlySpan<object?> arguments) =>
        LanguageManager.Instance.GetLanguageByTID(id, arguments);

    protected abstract string OnGetSuccessString();

    protected virtual void OnInit()
    {
    }

    protected virtual void OnStart()
    {
    }

    protected virtual void OnDeInit()
    {
    }

    protected virtual void OnSendEvent(string eventName, object? body)
    {
    }

    protected virtual object? OnGetEvent(string eventName) => null;

    protected virtual void OnMonsterDead()
    {
    }

    /// <summary>Reads a number. Any other text is reported, and counts as 0.</summary>
    /// <param name="name">What the report calls the number, where a challenge has several.</param>
    protected int ReadNumber(string? text, string name = "")
    {
        if (int.TryParse(text, out var number))
            return number;
        SdkManager.CrashReport(GetType().Name, $"{name}[{text}] is not a int value.");
        return 0;
    }

    /// <summary>Finds a label below the challenge's part of the screen.</summary>
    protected Label? FindLabel(string path)
    {
        var label = mParent?.Find(path)?.GetComponent<Label>();
        if (label is null)
            SdkManager.CrashReport(GetType().Name, $"{path} is not found.");
        return label;
    }

    /// <param name="rule">The number of the condition, and after a colon its argument.</param>
    private void AddCondition(string rule)
    {
        var parts = rule.Split(':');
        if (!int.TryParse(parts[0], out var number) || ChallengeConditionBase.Create($"ChallengeCondition{number}") is not { } condition)
            return;
        condition.Init(number, parts.ElementAtOrDefault(1) ?? "", this);
        conditions.Add(condition);
    }
}
