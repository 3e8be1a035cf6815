using ClientLogic.GameCommon;
using Game.Save;
using Game.Services;

namespace Game.Battle;

// Skills of the tribe's cards. The attributes of the player himself say how much they give.

/// <summary>
/// Gives something in each new room, but only once, however often the battle is taken up again there. Two skills can bring the same gift:
/// then the hero gets both.
/// </summary>
/// <param name="lastGivenRoom">Where the run keeps the last room that has had it from any skill.</param>
public abstract class RoomGift(KeptInRun<int> lastGivenRoom) : SkillAloneBase
{
    protected override void OnInstall() => OnNextRoom(room =>
    {
        var save = LocalSave.Instance;
        var givenRoomKey = $"{ClassName}RoomOf{m_SkillData.SkillID}";
        if (m_Entity.GetIsDead() || save.Notes[givenRoomKey] == room.RoomID || !CanGive())
            return;
        if (save.BattleIn is { } run)
            lastGivenRoom(run) = room.RoomID;
        save.Notes[givenRoomKey] = room.RoomID;
        Give();
    });

    protected virtual bool CanGive() => true;

    protected abstract void Give();
}

/// <summary>Gives more health in each new room.</summary>
public sealed class SkillAlone1002000() : RoomGift(static run => ref run.Effect1002000RoomNum)
{
    protected override void Give()
    {
        var bonus = GameLogic.SelfAttribute.Up_HP.Value;
        if (bonus >= 1)
            GameLogic.ModifyAttributes(m_Entity, GetStr("attr") + bonus, undo: false, force: false);
    }
}

/// <summary>Changes an attribute in each ordinary room. If that heals or hurts the hero, the player is told.</summary>
public sealed class SkillAlone1003000() : RoomGift(static run => ref run.Effect1003000RoomNum)
{
    protected override bool CanGive() => !GameLogic.Release.MapCreatorCtrl.IsSpecialRoom();

    protected override void Give()
    {
        if (Goods_goods.GetGoodData(GetStr("attr")) is not { } gift || GameLogic.Self?.m_EntityData is not { } hero)
            return;
        var healthBefore = hero.CurrentHP;
        Data.ExcuteAttributes(gift);
        if (hero.CurrentHP != healthBefore)
            SelfAttributeData.OnAttributeTips(gift.goodType, hero.CurrentHP - healthBefore);
    }
}

/// <summary>The first talent key that the hero picks up in a room makes one of his skills better.</summary>
public sealed class SkillAlone1002001 : SkillAloneBase
{
    private bool isFirst = true;

    protected override void OnInstall()
    {
        OnNextRoom(_ => isFirst = true);
        On(fighter => ref fighter.OnTalentAdd, _ =>
        {
            if (m_Entity is not EntityHero || !isFirst)
                return;
            isFirst = false;
            GameLogic.SequenceDelayCall(1, TeachRandomSkill);
        });
    }

    private static void TeachRandomSkill()
    {
        if (GameLogic.Self is not { } hero)
            return;
        hero.skillGrouplist.Clear();
        hero.NeedLoadSkillList = true;
        var skill = hero.GetRandom9Skill(SkillGiver.SkillUpgrade, quality: -1);
        if (skill <= 0)
            return;
        hero.DoLearnSkill(skill, skillID2: -1);
        var language = LanguageManager.Instance;
        var text = language.GetLanguageByTID("天赋技能1002001", language.GetSkillName(skill));
        GameLogic.ShowTextChange(text, Engine.Color.White, HitType.Text);
    }
}

/// <summary>Gives a little more with the first pickup of a kind in each room.</summary>
/// <param name="currency">The currency that the pickup brings.</param>
/// <param name="pickup">The hero's event for such a pickup.</param>
/// <param name="countsLater">Whether what lay in a room still counts when it reaches the hero in the next one.</param>
public abstract class PickupBonus(int currency, Reversible.EventOf<Action<long>> pickup, bool countsLater = true) : SkillAloneBase
{
    private bool isFirst = true;
    private int amountLying;

    protected abstract void Give();

    protected override void OnInstall()
    {
        OnNextRoom(_ =>
        {
            isFirst = true;
            if (!countsLater)
                amountLying = 0;
        });
        On(fighter => ref fighter.OnCurrentyUpdate,
            () => amountLying = LocalSave.Instance.PreparedRewards.Money.GetValueOrDefault(currency));
        On(pickup, _ =>
        {
            if (m_Entity is not EntityHero || !isFirst || amountLying < 1)
                return;
            isFirst = false;
            amountLying = 0;
            Give();
        });
    }
}

/// <summary>The first pet food of a room also brings offerings.</summary>
public sealed class SkillAlone1002002() : PickupBonus(Currency.PetFood, static fighter => ref fighter.OnPetFoodAdd)
{
    protected override void Give() => GameLogic.SequenceDelayCall(1, static () =>
        GameLogic.ShowGoldNumChange(Currency.Offerings, (int)GameLogic.SelfAttribute.Up_ObationGoldAppend.Value));
}

/// <summary>The first forge key of a room also brings a destiny key.</summary>
public sealed class SkillAlone1002003() : PickupBonus(Currency.ForgeKeys, static fighter => ref fighter.OnSmithStoneAdd)
{
    protected override void Give() =>
        GameLogic.SequenceDelayCall(1, static () => GameLogic.ShowGoldNumChange(Currency.DestinyKeys, 1));
}

/// <summary>The first gold of a room also raises an attribute.</summary>
public sealed class SkillAlone1002004()
    : PickupBonus(Currency.Gold, static fighter => ref fighter.OnStoneMoneyAdd, countsLater: false)
{
    protected override void Give()
    {
        var bonus = GameLogic.SelfAttribute.Up_MaxHP.Value;
        if (bonus >= 1)
            GameLogic.ModifyAttributes(m_Entity, GetStr("attr") + bonus, undo: false, force: false);
    }
}

/// <summary>Unhurt enemies take more damage.</summary>
public sealed class SkillAlone1002009 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var bonus = GameLogic.SelfAttribute.UpDmgPercent.Value;
        Hold(sign => Data.Modify_InitDamageValueIncRatio(sign * bonus));
    }
}

/// <summary>Tells other skills how many more berries may be dropped.</summary>
public sealed class SkillAlone1002012 : SkillAloneBase
{
    private const int ExtraBerriesEvent = 1002012;

    protected override void OnInstall()
    {
        var extraCount = (int)GameLogic.SelfAttribute.HpBallMaxNum.Value;
        Hold(sign => m_Entity.OnSkillEventAction?.Invoke([ExtraBerriesEvent, sign * extraCount]));
    }
}

/// <summary>Harder hits while the fighter is in good health.</summary>
public sealed class SkillAlone1002013 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var bonus = GameLogic.SelfAttribute.StrongMusclePecent.Value;
        var threshold = GetFloat("HpThreshold", 80);
        var setStronger = Switch(sign => GameLogic.SetEntityDataArgs(m_Entity, ClassName, "extraDmgPecent", sign * bonus, replace: false));
        On(fighter => ref fighter.OnChangeHPAction, (currentHP, maxHP, _, _) => setStronger(IsWell(currentHP, maxHP)));
        setStronger(IsWell(Data.CurrentHP, Data.MaxHP));

        bool IsWell(long currentHP, long maxHP) => threshold <= MathF.Ceiling((float)currentHP / maxHP * 100);
    }
}

public sealed class SkillAlone1002015() : SheetAttribute(HeldWeapon.Bow, static sheet => sheet.BowDmgPecent.Value);
public sealed class SkillAlone1002016() : SheetAttribute(HeldWeapon.Spear, static sheet => sheet.SpearDmgPecent.Value);

/// <summary>Changes an attribute of a fighter who holds one kind of weapon.</summary>
/// <param name="ratioOf">By how much the attribute changes; 1 stands for 100 %.</param>
public abstract class SheetAttribute(HeldWeapon weapon, Func<SelfAttributeData, float> ratioOf) : SkillAloneBase
{
    private const int HundredPercent = 10000;

    protected override void OnInstall()
    {
        if (!HoldsWeapon(weapon) || Goods_goods.GetGoodData(GetStr("att", "CritValue% + 50")) is not { } attribute)
            return;
        var bonus = (long)(ratioOf(GameLogic.SelfAttribute) * HundredPercent);
        Hold(sign => Data.ExcuteAttributes(attribute.goodType, sign * bonus));
    }
}
