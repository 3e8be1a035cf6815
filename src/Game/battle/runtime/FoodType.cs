namespace Game.Battle;

/// <summary>The kinds of things that lie on the floor to be picked up.</summary>
public enum FoodType
{
    eHP = 101,
    eGold = 102,
    eExp = 103,
    eEquip = 104,
    eSkill = 105,
}

/// <summary>The looks of these things. Most have three sizes.</summary>
public enum FoodOneType
{
    eHP0020 = 1001,
    eGold01 = 2001,
    eGold02 = 2002,
    eGold03 = 2003,
    eGold04 = 2004,
    eExp01 = 3000, eExp02 = 3001, eExp03 = 3002,
    eShiBi01 = 3003, eShiBi02 = 3004, eShiBi03 = 3005,
    eTianFu01 = 3006, eTianFu02 = 3007, eTianFu03 = 3008,
    eDuanZao01 = 3009, eDuanZao02 = 3010, eDuanZao03 = 3011,
    eShouLiang01 = 3012, eShouLiang02 = 3013, eShouLiang03 = 3014,
    eDropExp01 = 3015, eDropExp02 = 3016, eDropExp03 = 3017,
    eMuCai01 = 3018, eMuCai02 = 3019, eMuCai03 = 3020,
    eShiCai01 = 3021, eShiCai02 = 3022, eShiCai03 = 3023,
    eChunLian01 = 3024, eChunLian02 = 3025, eChunLian03 = 3026,
    eBaoZhu01 = 3027, eBaoZhu02 = 3028, eBaoZhu03 = 3029,
    eDengLong01 = 3030, eDengLong02 = 3031, eDengLong03 = 3032,
    eYongShi01 = 3033, eYongShi02 = 3034, eYongShi03 = 3035,
    eQiuZhang01 = 3036, eQiuZhang02 = 3037, eQiuZhang03 = 3038,
    eCollectMoney01 = 3039, eCollectMoney02 = 3040, eCollectMoney03 = 3041,
    eChunLian2_01 = 3042, eChunLian2_02 = 3043, eChunLian2_03 = 3044,
    eBaoZhu2_01 = 3045, eBaoZhu2_02 = 3046, eBaoZhu2_03 = 3047,
    eDengLong2_01 = 3048, eDengLong2_02 = 3049, eDengLong2_03 = 3050,
    eSaijiZhanJi_01 = 3051, eSaijiZhanJi_02 = 3052, eSaijiZhanJi_03 = 3053,
    eBuLuoZhanGong_01 = 3054, eBuLuoZhanGong_02 = 3055, eBuLuoZhanGong_03 = 3056,
    eBuLuoJingPo_01 = 3057, eBuLuoJingPo_02 = 3058, eBuLuoJingPo_03 = 3059,
    eBuLuoMingWang_01 = 3060, eBuLuoMingWang_02 = 3061, eBuLuoMingWang_03 = 3062,
    eFineFood_01 = 3063, eFineFood_02 = 3064, eFineFood_03 = 3065, eFineFood_04 = 3066, eFineFood_05 = 3067,
}
