/*
 * Names further screen layers and scene nodes, all looked up by path through GetLayer and GetNode.
 * No result is kept in these properties, so callers that hold one for long may have a destroyed
 * node, while asking again gives a living one from GetNode.
 */
using Engine.Ui;
using Game.Services;

namespace Game.Battle;

public static partial class GameNode
{
    public static Transform m_Tips => GetLayer("Canvas/Tips");

    public static Transform m_Front => GetLayer("Main/Front");

    public static Transform m_Front2 => GetLayer("Main/Front2");

    public static Transform m_Front3 => GetLayer("Main/Front3");

    public static Transform m_FrontNet => GetLayer("Main/FrontNet");

    public static Transform m_TipsUI => GetLayer("Main/FrontTips");

    public static UiScreen m_UICamera => Singletons.Get<UiScreen>();

    /// <summary>Plays the music of home and of battles.</summary>
    public static AudioSource? BackgroundMusic => SoundManager.Instance?.MusicSource;

    /// <summary>
    /// Lies beside the room, so DestroyMonsterNode does not touch it.
    /// </summary>
    public static SceneObject m_SurviveResRoot => GetNode(BattleRoot + "/SurviveResRoot");

    public static SceneObject m_MainMapRoot => GetNode("MainMapRoot");

    public static SceneObject m_Net => GetNode("NetNode");

    public static Transform SoundNode => GetNode("Sound3DNode").Transform;
}
