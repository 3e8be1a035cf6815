using Engine.Ui;

namespace Game.Battle;

public static partial class GameNode
{
    public static Transform m_Tips => Layer("Canvas/Tips");

    public static Transform m_Front => Layer("Main/Front");

    public static Transform m_FrontEvent => Layer("Main/FrontEvent");

    public static Transform m_Front2 => Layer("Main/Front2");

    public static Transform m_Front3 => Layer("Main/Front3");

    public static Transform m_FrontNet => Layer("Main/FrontNet");

    public static Transform m_TipsUI => Layer("Main/FrontTips");

    public static UiScreen m_UICamera => Singletons.Get<UiScreen>();

    public static AudioSource BackgroundMusic => m_CameraParent.GetOrAddComponent<AudioSource>();

    public static SceneObject m_SurviveResRoot => Object(BattleRoot + "/SurviveResRoot");

    public static SceneObject m_MainMapRoot => Object("MainMapRoot");

    public static SceneObject m_Net => Object("NetNode");

    public static Transform SoundNode => Object("Sound3DNode").Transform;
}
