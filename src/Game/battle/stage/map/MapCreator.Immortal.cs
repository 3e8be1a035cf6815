/*
 * Places the minion or strengthens the boss of an immortal game, depending on the room.
 * InitImmortal runs both CreateImmortal and InitImmortalBoss, whose room checks exclude each
 * other, so at most one of them acts. Both take the strength from the count saved in
 * PlayerSlot.ImmortalBuffs. AddBuffToMiniImmortal can strengthen the minion later, through the
 * reference that its creation callback stores.
 */
using Game.Save;
using Game.Services;

namespace Game.Battle;

// The game of the immortal: phases of ten rooms. A companion of the immortal is in each room, and he himself at the end.
public sealed partial class MapCreator
{
    private const int ImmortalMinion = 5117, ImmortalBoss = 5118;

    /// <summary>
    /// Phases begin where the remainder is 1, so in rooms 1, 11, 21 and so on; room 0 comes before
    /// the first.
    /// </summary>
    private const int PhaseRooms = 10;
    private const float PhaseSignSeconds = 3;

    /// <summary>
    /// Null until the creation callback has run, so check Exists before use.
    /// </summary>
    private EntityBase? immortalMiniEntity;

    /// <summary>Whether the room begins a phase.</summary>
    public bool IsImmortalState() => !IsOpenDoor() && Battle.IsImmortalGame() && roomid % PhaseRooms == 1;

    public void InitImmortal()
    {
        if (!Battle.IsImmortalGame())
            return;
        if (IsImmortalState())
            After(PhaseSignSeconds, Begin);
        else
            Begin();
        // A new run starts without buffs. Begin does nothing in room 0, so this reset may come
        // after it.
        if (roomid == 0)
            LocalSave.Instance.base_lg.UpdateCustomData(PlayerSlot.ImmortalBuffs, 0, resetsDaily: false);

        void Begin()
        {
            CreateImmortal(ImmortalMinion);
            InitImmortalBoss();
        }
    }

    public void CreateImmortal(int callID)
    {
        if (GameLogic.Self is null || roomid == 0 || IsBossRoom() || IsLeaderRoom() || IsSpecialRoom() || IsOpenDoor())
            return;
        var cells = GetNearEmptyList(default, out _, radius: 4, spaceRadius: 1);
        // Without a free cell the minion appears at the world's origin.
        var position = cells.Count > 0 ? GetWorldPosition(cells[GameRandom.Range(0, cells.Count)]) : default;
        // GetNewID may exchange the ID: the elite check uses the result, but shield and treasure
        // go by callID.
        var entityID = GetNewID(callID);
        CreateEntityOneWorld(
            new()
            {
                entityid = entityID,
                m_bElite = heromode_is_elite(entityID),
                bShield = IsShield(callID),
                bTreasure = IsTreasure(callID),
                x = position.X,
                y = position.Z,
            },
            minion =>
            {
                immortalMiniEntity = minion;
                AddBuffToImmortal(minion, LocalSave.Instance.CustomData[PlayerSlot.ImmortalBuffs]);
            });
    }

    /// <summary>Strengthens the immortal, and lets him leave instead of dying.</summary>
    public void InitImmortalBoss()
    {
        if (roomid == 0 || IsSpecialRoom() || IsOpenDoor() || (!IsBossRoom() && !IsLeaderRoom()))
            return;
        var buffCount = LocalSave.Instance.CustomData[PlayerSlot.ImmortalBuffs];
        // Finds only entities that exist now, so the boss must have been created before this call.
        foreach (var boss in GameLogic.Release.Entity.GetEntities())
        {
            if (boss.ClassID != ImmortalBoss)
                continue;
            var oldMaxHp = boss.m_EntityData.MaxHP;
            AddBuffToImmortal(boss, buffCount);
            // Only the gain is added: if the buff lifts MaxHP from 1000 to 1200, the battle's
            // total grows by 200.
            if (buffCount != 0)
                Battle.AddBossMaxHP(boss.m_EntityData.MaxHP - oldMaxHp);
            // Set even when the count is 0.
            boss.OnWillDead = () =>
            {
                SoundManager.Instance?.PlayUI(Sounds.ImmortalLeaves);
                boss.m_AniCtrl?.SetString(AnimationCtrlBase.Dead, "Lichang");
            };
        }
    }

    public void AddBuffToImmortal(EntityBase entity, int immortalBuffCount)
    {
        if (immortalBuffCount == 0)
            return;
        entity.m_EntityData.ExcuteAttributes($"HPMax% + {immortalBuffCount}");
        entity.m_EntityData.ExcuteAttributes($"Attack% + {immortalBuffCount}");
    }

    /// <summary>
    /// Applies the given count on top of the buff from creation, and doesn't save it.
    /// </summary>
    public void AddBuffToMiniImmortal(int immortalBuffCount)
    {
        if (immortalMiniEntity.Exists())
            AddBuffToImmortal(immortalMiniEntity, immortalBuffCount);
    }

    /// <summary>Shows that the immortal is beaten.</summary>
    public void ClearImmortalBoss() => ShowSeasonModel(start: false, success: false, TauntSign);

    /// <summary>Shows that a phase begins.</summary>
    public void ShowImmortalModel(bool start, bool success) =>
        OpenSeasonModel(new() { bStart = start, bSuccess = success, showType = ImmortalSign });
}
