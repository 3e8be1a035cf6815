using Game.Save;

namespace Game.Battle;

// Skills of pets that depend on the room that has just begun
public sealed class SkillAlone9000380() : BossRoomAttributes(worksInBossRooms: false, "HitToBoss% + 1");
public sealed class SkillAlone9000390() : BossRoomAttributes(worksInBossRooms: true, "HitToBoss% + 1");

/// <summary>Changes an attribute in rooms of bosses, or in all others, but not in the room where the skill begins.</summary>
/// <param name="worksInBossRooms">Whether it works in rooms of bosses.</param>
public abstract class BossRoomAttributes(bool worksInBossRooms, string defaultAttribute) : SkillAloneAttributes(defaultAttribute)
{
    protected override void OnInstall()
    {
        AtEnd(() => RemoveAttributes(force: true));
        OnNextRoom(room =>
        {
            if (room.IsBossRoom == worksInBossRooms)
                AddAttributes(force: true);
            else
                RemoveAttributes(force: true);
        });
    }
}

/// <summary>Changes two attributes in ordinary rooms: how hard the fighter hits, and how hard it is hit.</summary>
public sealed class SkillAlone9000381() : BossRoomAttributes(worksInBossRooms: false, "HitToBoss% + 15")
{
    protected override void ModifyAttributes(string attribute, bool undo, bool force)
    {
        base.ModifyAttributes(attribute, undo, force);
        base.ModifyAttributes(GetStr("attfrom", "HitFromBoss% - 15"), undo, force);
    }
}

/// <summary>
/// In the first room of a boss the fighter gets some buffs that block a hit each. It has those buffs again when the battle is taken up.
/// </summary>
public sealed class SkillAlone9000391 : SkillAloneBase
{
    private bool isAdded;

    protected override void OnInstall()
    {
        AddBlockingBuffs(LocalSave.Instance.Notes[ClassName]);
        On(fighter => ref fighter.OnInBossRoom, () =>
        {
            if (!isAdded)
                AddBlockingBuffs(GetCount(2));
        });
        On(fighter => ref fighter.OnBlocked, NoteBlocksLeft);
    }

    /// <summary>For a battle that is interrupted; -1 when all are used up.</summary>
    private void NoteBlocksLeft()
    {
        var notes = LocalSave.Instance.Notes;
        var blocksLeft = notes[ClassName] - 1;
        notes[ClassName] = blocksLeft > 0 ? blocksLeft : -1;
    }

    private void AddBlockingBuffs(int buffCount)
    {
        if (buffCount == 0)
            return;
        isAdded = true;
        LocalSave.Instance.Notes[ClassName] = buffCount;
        for (; buffCount > 0; buffCount--)
            GameLogic.SendBuff(m_Entity, m_Entity, GetBuffID(1053), mSkillLevel, mSkillType);
    }
}

/// <summary>A skill that ends after a certain room.</summary>
public sealed class SkillAlone3001 : SkillAloneBase
{
    protected override void OnInstall() => OnNextRoom(room =>
    {
        if (GetInt("level") < room.RoomID)
            Uninstall();
    });
}

/// <summary>Changes an attribute in each room that follows one in which the hero was not hit.</summary>
public sealed class SkillAlone9000360() : SkillAloneAttributes("AttackValue% + 1")
{
    private const string WasHitKey = "isHitted";

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall()
    {
        AtEnd(() => RemoveAttributes(force: true));
        On(GameLogic.Self, fighter => ref fighter.OnHitted, (_, _, _) => Save.SetPlayerPrefsBool(ClassName, WasHitKey, true));
        OnNextRoom(room =>
        {
            RemoveAttributes(force: true);
            if (Save.Notes[ClassName] == room.RoomID) // an interrupted battle goes on in this room
                AddAttributes(force: true);
        });
        OnNewRoom(Reward);
    }

    /// <summary>Rewards the hero if nobody has hit him in the room before. Nobody could do so at the entrance.</summary>
    private void Reward(RoomGenerateBase.Room room)
    {
        if (room.RoomID > 1 && !Save.GetPlayerPrefsBool(ClassName, WasHitKey))
        {
            Save.Notes[ClassName] = room.RoomID;
            AddAttributes(force: true);
            if (Goods_goods.GetGoodData(att) is { } bonus)
                ShowTextAtHero("宠物：伤害增加%s1", bonus.value / 100);
        }

        Save.SetPlayerPrefsBool(ClassName, WasHitKey, false);
    }
}

/// <summary>
/// Every few rooms the fighter gets a buff that blocks a hit. A buff that was not used up is there again when the battle is taken up.
/// </summary>
public sealed class SkillAlone9000361 : SkillAloneBase
{
    private const string PassedRoomsKey = "curcount", HasBuffKey = "isHave";
    private const string ThickerTuftSkill = "SkillAlone9004004", SoftLandingSkill = "SkillAlone9004005";

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall()
    {
        AtEnd(() => SetCharges(buff: 0, count: 0, replace: true));
        OnNextRoom(OnGotoNextRoom);
        On(fighter => ref fighter.TryProtect, TryProtect);
    }

    /// <summary>The buff takes a hit, which uses it up; false when there is none.</summary>
    private bool TryProtect()
    {
        var buff = GameLogic.GetEntityDataArgs<int>(m_Entity, ClassName, "buffid");
        if (m_Entity.GetController<EntityLifeCtrl>()?.RemoveProtectBuff(buff, showEffect: true) != true)
            return false;
        SetCharges(buff: 0, count: 0, replace: true);
        Save.SetPlayerPrefsBool(ClassName, HasBuffKey, false);
        var nextBuff = GetNumberOfSkill(SoftLandingSkill, "buffid", 0);
        if (nextBuff > 0)
            GameLogic.SendBuff(m_Entity, nextBuff);
        return true;
    }

    private void OnGotoNextRoom(RoomGenerateBase.Room room)
    {
        if (Save.Resumption.CheckOffer())
        {
            if (Save.GetPlayerPrefsBool(ClassName, HasBuffKey))
                AddProtectBuff();
            return;
        }

        var passedRooms = Save.GetPlayerPrefs(ClassName, PassedRoomsKey) + 1;
        if (passedRooms >= GetNumberOfSkill(ThickerTuftSkill, "roomcount", GetInt("roomcount", 1)))
        {
            AddProtectBuff();
            passedRooms = 0;
        }

        Save.SetPlayerPrefs(ClassName, PassedRoomsKey, passedRooms);
        Debug.LogFormat("curcount:{0}", passedRooms);
    }

    private void AddProtectBuff()
    {
        var buff = GetBuffID(1058);
        var count = GetCount(1);
        if (GameLogic.GetEntityDataArgs<int>(m_Entity, ClassName, "count") >= count)
            return;
        Save.SetPlayerPrefsBool(ClassName, HasBuffKey, true);
        SetCharges(buff, count, replace: false);
        GameLogic.SendBuff(m_Entity, m_Entity, buff, mSkillLevel, mSkillType);
    }

    private void SetCharges(int buff, int count, bool replace)
    {
        GameLogic.SetEntityDataArgs(m_Entity, ClassName, "buffid", buff, replace);
        GameLogic.SetEntityDataArgs(m_Entity, ClassName, "count", count, replace);
    }
}

/// <summary>Changes an attribute in each room into which the hero comes with at least as much health as he had before.</summary>
public sealed class SkillAlone9000420() : SkillAloneAttributes("MissRate% + 1")
{
    private long highestHP;

    protected override void OnInstall()
    {
        base.OnInstall();
        highestHP = GameLogic.Self?.m_EntityData.CurrentHP ?? 0;
        OnNextRoom(_ =>
        {
            RemoveAttributes(force: true);
            if (GameLogic.Self?.m_EntityData.CurrentHP is not { } hpNow || hpNow < highestHP)
                return;
            highestHP = hpNow;
            AddAttributes(force: true);
        });
    }

    protected override void ModifyAttributes(string attribute, bool undo, bool force)
    {
        base.ModifyAttributes(attribute, undo, force);
        if (GetStr("att").Length == 0)
            base.ModifyAttributes("MoveSpeed% + 1", undo, force);
    }
}
