using ClientLogic.Data;
using Game.Save;

namespace Game.Battle;

/// <summary>A pet beside its master. It cannot be hurt; its attributes come from its own level and from all the player's pets.</summary>
public partial class EntityBabyBase : EntityCallBase
{
    // How attribute texts begin that count for one pet, or for all of them
    private const string OwnPrefix = "pet:";
    private const string SharedPrefix = "allpet:";

    private DPlayerBabyInfo baby = new();

    /// <summary>The pet's row in Character_Baby; null when it has none.</summary>
    public Character_Baby? m_BabyData => Pets.GetBeanById(ClassID);

    /// <summary>The player's record of this pet; empty when the player has no such pet.</summary>
    public DPlayerBabyInfo m_babyinfo
    {
        get
        {
            if (baby.BabyID == -1 && m_BabyData is { } row)
                baby = Save.GetBabyInfo(row.BabyID, isOther: false, isCombat: false);
            return baby;
        }
    }

    public override string ModelPath => "Game/Baby/Baby";

    private static LocalSave Save => LocalSave.Instance;

    private static Character_BabyModel Pets => LocalModelManager.Instance.Character_Baby;

    /// <summary>The attribute texts that the pet has taken over from its master.</summary>
    private List<string> AppliedTexts => m_EntityData.mSelfAttributes;

    private EntityData? Master => GetParent() == this ? null : GetParent().m_EntityData;

    public override void OnInit()
    {
        base.OnInit();
        UpdateBabySkills();
        InitControls();
        GameLogic.Release.Entity.SetBaby(this);
        UpdateAttributes();
        UpdateBabyWakeLevelAttributes();
        UpdateAllBabyWakeLevelAttributes();
        UpdateBabySoulAttributes();
        if (Master?.GetBabyResistBullet() != true)
            SetCollider(false);
        ShowHP(false);
        RemoveColliders();
    }

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        TryUpdateAttack();
    }

    public override bool SetHitted(HittedData data, bool force) => false;

    public override void WeaponHandUpdate()
    {
    }

    public override int GetBabyID() => m_BabyData is null ? -1 : m_babyinfo.BabyID;

    /// <summary>Applies the attributes of the pet's level, and those that its master gives to all pets.</summary>
    public void UpdateAttributes()
    {
        foreach (var text in AppliedTexts)
            m_EntityData.ExcuteAttributes(GetInverse(text));
        AppliedTexts.Clear();
        foreach (var text in Master?.mBabyAttributes ?? [])
            ApplyText(text);
        UpdateBabyLevelAttributes();
    }

    /// <summary>Does nothing: a pet's skills come with the row of its character.</summary>
    public void UpdateBabySkills()
    {
    }

    public void UpdateBabyLevelAttributes()
    {
        if (m_BabyData is not { } row)
            return;
        ApplyText($"Attack + {Save.PetCare.AttackOf(m_babyinfo.Level, m_babyinfo.Star, row)}");
        ApplyText($"AttackSpeed% + {row.AttackSpeed}");
    }

    /// <summary>Applies what the pet's awakening gives it. Attack is left out, because the attack of its level includes that.</summary>
    public void UpdateBabyWakeLevelAttributes()
    {
        var level = m_babyinfo is { BabyID: not -1, WakeLevel: >= 1 } pet ? pet.Wake2Level : 0;
        foreach (var text in Pets.GetBabyWakeLevelAttributes(ClassID, level, OwnPrefix))
            if (!text.Contains("Attack"))
                m_EntityData.ExcuteAttributes(text);
    }

    public void UpdateAllBabyWakeLevelAttributes()
    {
        foreach (var pet in Save.GetBabyList(isOther: false))
            if (pet is { BabyID: not -1, WakeLevel: > 0 })
                foreach (var text in Pets.GetBabyWakeLevelAttributes(pet.BabyID, pet.Wake2Level, SharedPrefix))
                    if (Goods_goods.GetGoodData(text) is { goodType: not ("Attack" or "Attack%") } data)
                        m_EntityData.ExcuteAttributes(data);
    }

    public void UpdateBabySoulAttributes()
    {
        foreach (var soul in Save.RunData.BabyData.BabySoulSkillList.AsSpan())
        {
            if (soul.Level == 0 || LocalModelManager.Instance.BabySoul.GetBeanById(soul.SkillID)?.Attributes is not { Length: > 0 } texts)
                continue;
            if (Save.PetCare.SoulAttribute(SharedPrefix, texts, soul.Level) is { Length: > 0 } text && !text.Contains("Attack"))
                m_EntityData.ExcuteAttributes(text);
        }
    }

    private void ApplyText(string text)
    {
        AppliedTexts.Add(text);
        m_EntityData.ExcuteAttributes(text);
    }

    /// <summary>The attribute text that undoes another one.</summary>
    private static string GetInverse(string text) => text.Contains(" + ") ? text.Replace(" + ", " - ") : text.Replace(" - ", " + ");
}
