namespace Game.Battle;

public partial class EntityHero
{
    private const int LevelUpEffect = 3000012;

    /// <summary>The gods that can stand in a room of the gods.</summary>
    public static IReadOnlyList<int> LimitNumSkillType { get; } = [1, 2, 3, 4, 5, 6, 17];

    public void LevelUp()
    {
        GameNode.CameraShake(CameraShakeType.Crit);
        PlayEffect(LevelUpEffect);
    }

    public void AddMoveStart(EventMoveStartData data) => Add(moveStartList, data);

    public void AddMoving(EventMovingData data) => Add(movingList, data);

    public void AddMoveEnd(EventMoveEndData data) => Add(moveEndList, data);

    public void RemoveMoveStart(Action callback) => Remove(moveStartList, data => data.mEvent == callback);

    public void RemoveMoving(Action<JoyData> callback) => Remove(movingList, data => data.mEvent == callback);

    public void RemoveMoveEnd(Action callback) => Remove(moveEndList, data => data.mEvent == callback);

    public bool GetAbsorbEnable() => canAbsorb;

    public void SetAbsorbRangeMax(bool value)
    {
    }

    public List<int>? Get9Skill() => Save.BattleIn?.leveluptype switch
    {
        null or 0 => GetSkill9(),
        1 => GetFirstSkill9(),
        _ => null,
    };
}
