namespace Lavafall;

/// What all drops share: the lose channel, the count of burnt coins and the hiss. Loaded once a game, by the first
/// drop that wakes. What can't be loaded is told in the log, and the rules go on without it.
sealed class FluidAssets
{
    /// After such a silence, the next drop that may hiss does.
    const float LongestSilence = 0.7f;

    const float SecondsToHarden = 1.2f;

    const string Storage = "Assets/_Root/Storages/Generated/";

    [PerGame] static FluidAssets? shared;

    ScriptableEventAudio? sfxPlayEvent;
    Audio? soundFireExtinguish, soundLavaToStone;
    float lastHiss = float.NegativeInfinity, lastStone = float.NegativeInfinity;

    FluidAssets() => LoadAll().Forget();

    internal static FluidAssets Shared => shared ??= new();

    internal LossChannel? LoseLevelEvent { get; private set; }
    internal IntVariable? NumberCoinBurned { get; private set; }

    internal bool IsSilent => Time.Now - lastHiss > LongestSilence;

    /// Stone crackles as it hardens, and is heard to its end.
    internal void Hiss(bool leavesStone = false)
    {
        lastHiss = Time.Now;
        leavesStone &= Time.Now - lastStone > SecondsToHarden;
        if (leavesStone) lastStone = Time.Now;
        sfxPlayEvent.Alive()?.Play(leavesStone ? soundLavaToStone : soundFireExtinguish);
    }

    /// With the first lava of a level the count begins anew.
    internal void ForgetBurntCoins()
    {
        if (NumberCoinBurned != null) NumberCoinBurned.Value = 0;
    }

    async Task LoadAll()
    {
        sfxPlayEvent = await Load<ScriptableEventAudio>("Audio/SFX_Event/event_play_sfx.asset");
        LoseLevelEvent = await Load<LossChannel>("Scriptable/GameplayEvent/lose_level_event.asset");
        NumberCoinBurned = await Load<IntVariable>("Gameplay/Element/number_coin_burn.asset");
        ForgetBurntCoins();
        soundFireExtinguish = await Load<Audio>("Audio/AudioGameplay/Fire Extinguished.asset");
        soundLavaToStone = await Load<Audio>("Audio/AudioGameplay/Lava To Stone.asset");
    }

    static async Task<T?> Load<T>(string key) where T : DataAsset
    {
        try { return await Content.LoadAsset<T>(Storage + key); }
        catch (Exception failure)
        {
            Log.Error($"Drops do without {Storage + key}: {failure.Message}");
            return null;
        }
    }
}
