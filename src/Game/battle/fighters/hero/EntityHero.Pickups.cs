using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Food, coins and equipment that fly to the hero.</summary>
public partial class EntityHero
{
    private const int GoldEffect = 1200001;
    private const int HealEffect = 1200002;
    private const int BigEffect = 1200003;
    private const int CoinEffect = 1200004;
    private const int EquipEffect = 10007044;

    /// <summary>The key in <see cref="absorbTimes"/> that skills and equipment share.</summary>
    private const int BigPickupKey = 9999;

    private const float SecondsBetweenEffects = 0.3f;

    /// <summary>When each kind of food last showed its effect. In a rain of coins not every coin shows and sounds.</summary>
    private readonly Dictionary<int, float> absorbTimes = [];

    private bool canAbsorb = true;

    /// <summary>The effect that a kind of food has when it reaches the hero.</summary>
    public static int AbsorbEffect(int foodID) => (FoodOneType)foodID switch
    {
        FoodOneType.eHP0020 => HealEffect,
        >= FoodOneType.eGold01 and <= FoodOneType.eGold04 => CoinEffect,
        _ => GoldEffect,
    };

    public void SetAbsorb(bool enable)
    {
        canAbsorb = enable;
        Coin_Absorb?.SetActive(enable);
    }

    public float GetAbsorbTime(int foodID) => absorbTimes.GetValueOrDefault(foodID);

    public void UpdateAbsorbTime(int foodID) => absorbTimes[foodID] = Updater.AliveTime;

    /// <summary>Called when food has reached the hero.</summary>
    public void AbsorbFoods(FoodBase food)
    {
        if (food is FoodSkillBase && food.GetData() is int skill)
            GameLogic.Release.MapCreatorCtrl?.ShowDropSkill(skill);
        var isBig = food is FoodSkillBase or FoodEquipBase;
        var key = isBig ? BigPickupKey : food.FoodID;
        var isShown = Updater.AliveTime - GetAbsorbTime(key) > SecondsBetweenEffects;
        if (!isBig)
        {
            food.GetGoods(this);
            if (isShown)
                PlayPickupSound(food.m_Data);
        }

        if (!isShown)
            return;
        PlayEffect(isBig ? BigEffect : AbsorbEffect(food.FoodID));
        UpdateAbsorbTime(key);
    }

    public void AbsorbEquips(EquipBase equipment)
    {
        equipment.GetGoods(this);
        PlayPickupSound(equipment.m_Data);
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(EquipEffect) is not { Path: { } path })
        {
            Debug.LogErrorFormat("PlayEffect[{0}] is null.", EquipEffect);
            return;
        }

        GameLogic.EffectGet(path, effect =>
        {
            if (effect is null || m_Body?.EffectMask is not { } node)
                return;
            effect.Transform.SetParent(node, keepWorldPlace: false);
            effect.Transform.LocalPosition = Vector3.Zero;
            effect.Transform.LocalScale = Vector3.One;
        });
    }

    private void PlayPickupSound(Goods_food? row)
    {
        if (row?.GetSound > 0)
            SoundManager.Instance?.PlayAtPos(row.GetSound, position);
    }
}
