using ClientLogic.GameCommon;
using Game.App;
using Game.Save;

namespace Game.Battle;

// Elites: in some rooms one kind of monster has extra skills.
public sealed partial class MapCreator
{
    private const string EliteCompanySkill = "SkillAlone9002006";
    private const int BurstingMonster = 3043;
    private const int SlowingAura = 9001005, PlainAura = 9001001; // skills of elites

    /// <summary>Monsters that are never elites, because they stand for something else or leave others behind.</summary>
    private static readonly int[] neverElite = [3015, 3018, 3022, 3052, 3064, 3131, 3144, 3146, 3204];

    private bool canEliteSkill;
    private int eliteID;

    public bool GetCanEliteSkill() => canEliteSkill;

    /// <summary>Decides by chance whether this room has an elite.</summary>
    public void InitHeroMode()
    {
        canEliteSkill = false;
        if (mTransfer?.isHunting == true)
            return;
        Battle.ClearMapCallIds();
        DrawElite();
        Debug.Log($"canEliteSkill:{canEliteSkill},isContinue:{IsOldRoom}");
    }

    private void DrawElite()
    {
        var save = LocalSave.Instance;
        var mode = Battle.Station;
        var canHaveElites = mode == STATION_TYPE.ELITE || save.IsSeaSonModel()
            || (mode == STATION_TYPE.NORMAL && Battle.Level_CurrentStage >= GameConfig.GetEliteStage());
        if (canHaveElites)
        {
            if (!IsOldRoom)
                Battle.CearMapEliteSkills();
            canEliteSkill = GameRandom.Range(0, 100) < Battle.GetEliteRatio();
        }
        else if (mode == STATION_TYPE.SECRET)
        {
            if (!IsOldRoom && GameLogic.Self is not null)
            {
                Battle.CearMapEliteSkills();
                var ratio = GameLogic.GetEntityDataArgs<float>(EliteCompanySkill, "ratio");
                canEliteSkill = ratio > 0 && ratio > GameRandom.Value;
            }
        }
        else
            return;

        if (IsOldRoom)
            canEliteSkill = save.RoomChance.CanHaveElite;
        save.RoomChance.CanHaveElite = canEliteSkill;
    }

    /// <summary>The kind of monster that is the room's elite, the rarest that can be; 0 when there is none.</summary>
    public int GeEliteId()
    {
        if (IsOldRoom)
            eliteID = LocalSave.Instance.RoomChance.EliteMonster;
        if (eliteID == 0 && canEliteSkill && ranMonsterData is not null)
        {
            var rarestCount = 0;
            foreach (var (kind, data) in ranMonsterData.mDic)
                if (heromode_can_add(GetNewID(kind)) && (rarestCount == 0 || data.Num < rarestCount))
                {
                    eliteID = GetNewID(kind);
                    rarestCount = data.Num;
                }

            Debug.Log($"ranEliteID:{eliteID}");
        }

        LocalSave.Instance.RoomChance.EliteMonster = eliteID;
        return eliteID;
    }

    public bool heromode_can_add(int entityID) => !neverElite.Contains(entityID);

    /// <summary>Whether an elite of this kind can have the skill.</summary>
    public bool heromode_can_add(int skillID, int entityID) =>
        entityID != BurstingMonster || skillID is not (SlowingAura or PlainAura);

    public bool heromode_is_elite(int entityID) => heromode_can_add(entityID) && entityID == GeEliteId();
}
