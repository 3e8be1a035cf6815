namespace Engine;

public sealed partial class AvatarShadow
{
        private bool m_is_main_player;

        public void OpenShadow(bool is_main_player)
        {
            m_is_main_player = is_main_player;
            if (is_main_player)
                CreatShadow(SHADOW_TYPE.REAL);
        }

        public void CloseShadow() => DestroyShadow();

        public void Clear() => DestroyShadow();

        public SHADOW_TYPE GetCurrentShadowType() => currentShadowType;

        public bool IsMainPlayer() => m_is_main_player;

        public void OnScaleChange()
        {
        }
}
