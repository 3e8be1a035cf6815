using Game.Services;

namespace Game.Battle;

/// <summary>
/// Summons a body where the fighter has killed an enemy, with a certain chance. The arguments of the skill name the body, the chance
/// and the body's attributes.
/// </summary>
public abstract class SkillAlonePartBase : SkillAloneBase
{
    public const string String_CallID = "CallID", String_Time = "Time", String_Weight = "Weight";

    private readonly List<Goods_goods.GoodData> attributes = [];

    [IdOf("PartBody")] protected int partid { get; private set; }

    /// <summary>Seconds for which the body lives.</summary>
    protected float time { get; private set; }

    /// <summary>The chance in per cent that a kill summons the body.</summary>
    protected int weight { get; private set; } = 1;

    /// <summary>The skill whose level the body gets.</summary>
    protected int skillID { get; private set; }

    protected override void OnInstall()
    {
        foreach (var text in m_SkillData.Args ?? [])
            ReadArg(text);
        var deathCall = new DeadCallData(partid, weight, SummonAtDeath);
        Hold(() => Data.AddDeadCall(deathCall), () => Data.RemoveDeadCall(deathCall));
    }

    protected virtual void OnDeadAction(EntityBase deadEntity, EntityPartBodyBase partBody)
    {
    }

    private void ReadArg(string text)
    {
        if (Goods_goods.GetGoodData(text) is not { } data)
            return;
        switch (data.goodType)
        {
            case String_CallID:
                partid = (int)data.value;
                break;
            case String_Time:
                time = data.value / 1000;
                break;
            case String_Weight:
                weight = (int)data.value;
                break;
            case "SkillID":
                skillID = (int)data.value;
                break;
            default:
                attributes.Add(data);
                break;
        }
    }

    private void SummonAtDeath(EntityBase? dead)
    {
        if (dead is null)
            return;
        m_Entity.CreatePartBody(partid, dead.position, time, m_Entity.GetSkillLevel(skillID, 1), body =>
        {
            body.SetEntityType(EntityType.PartBody);
            OnDeadAction(dead, body);
            foreach (var attribute in attributes)
                body.m_EntityData?.ExcuteAttributes(attribute);
        });
    }
}

/// <summary>Gives the fighter a pet while it has the skill.</summary>
public abstract class SkillAloneBabyBase([IdOf("Character_Char")] int babyID) : SkillAloneBase
{
    [IdOf("Character_Char")] protected int mBabyID { get; set; } = babyID;

    protected EntityBabyBase? baby { get; private set; }

    protected override void OnInstall()
    {
        if (mBabyID == 0)
            SdkManager.CrashReport(nameof(SkillAloneBabyBase), $"OnInstall SkillAlone {ClassID} baby is null");
        CreateBaby(mBabyID, OnLoaded);
    }

    protected override void OnUninstall()
    {
        if (!m_Entity.Exists() || !baby.Exists())
            return;
        m_Entity.RemoveBabySkillID(m_SkillData.SkillID);
        Data.RemoveBaby(baby);
        GameLogic.Release.Entity.RemoveBaby(baby);
        baby = null;
    }

    protected virtual void OnCreateBaby()
    {
    }

    private void OnLoaded(EntityBabyBase? pet)
    {
        if (pet is null)
            return;
        baby = pet;
        pet.IsBaby = true;
        pet.SetParent(m_Entity);
        pet.Init(mBabyID, skillLevel: 1);
        Data.AddBaby(pet);
        m_Entity.AddBabySkillID(m_SkillData.SkillID);
        OnCreateBaby();
    }
}
