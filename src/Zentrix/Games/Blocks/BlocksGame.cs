using Velkor.Engine.Sound;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.RemoteConfig;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Blocks.Tutorial;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>
/// Runs a game of Blocks: the first drop starts the clock, and a new wave comes when all slots are empty. The game ends when time is up, or
/// when nothing fits and <c>FieldClearEnabled</c> is off.
/// </summary>
public sealed class BlocksGame : BaseDisposable
{
    // Lets a drop's points and lines be processed before the next wave or game over.
    const double CheckDelay = 0.1;

    readonly Slots _slots = new();
    readonly WaveGenerator _waveGenerator;
    FieldClearing? _clearing;
    int _waveNumber;
    int _drops;
    uint _fieldClears;

    public BlocksGame(GameHost host)
    {
        Host = host;
        host.GameRoot.Own(this);
        Settings = BlocksSettings.Parse($"{host.Settings}");
        ContentValidator.Validate(Config, Settings);
        host.SetTimeLimit(Settings.GameDurationSeconds);
        Field.Init(Config.BlockConfigs);
        _waveGenerator = new(Field, Config, Settings, Random.Shared);

        Haptics = host.GameRoot.Add(new HapticsQueue());
        Scene = new(this);
        PendingPoints = Own(new PendingPoints(this));
        FigureDragAndDrop = new(this);
        BonusDragAndDrop = new(this);
        host.GetPendingPoints = () => PendingPoints.Total;
        host.TimeIsUp = () => End("Blocks/GameOver.Time", Clips.TimeUp);
        Own(host.IsPaused.SubscribeToChanges(_ => Scene.Slots.Release()));
        Own(host.Leaving.Subscribe(Leave));
        App.Sounds.Play(Clips.GameMusic, loop: true, 0.6f);
        if (host.IsFirstGame) Tutorial = Own(new BlocksTutorial(this));
        Spawn();
    }

    public GameHost Host { get; }

    public BlocksSettings Settings { get; }

    public GameConfig Config => BlocksContent.Config;

    public Field Field { get; } = new();

    public BlocksScene Scene { get; }

    public HapticsQueue Haptics { get; }

    internal FigureDragAndDrop FigureDragAndDrop { get; }

    internal BonusDragAndDrop BonusDragAndDrop { get; }

    internal PendingPoints PendingPoints { get; }

    internal BlocksTutorial? Tutorial { get; private set; }

    internal int LinesCleared { get; set; }

    /// <summary>True when nothing can be taken or placed: the field is being cleared, or the tutorial or the game is ending.</summary>
    public bool IsLocked { get; private set; }

    internal bool IsOver { get; private set; }

    public void Put(FigureData figure, int slot)
    {
        _slots.Put(figure, slot);
        Scene.Slots.Figures[slot].Show(figure);
    }

    public void Put(BonusData bonus, int slot)
    {
        _slots.Put(bonus, slot);
        Scene.Slots.Bonuses[slot].Show(bonus);
    }

    internal void Use(FigureData figure)
    {
        if (_slots.Take(figure)) OnUsed();
    }

    internal void Use(BonusData bonus)
    {
        if (_slots.Take(bonus)) OnUsed();
    }

    protected override void OnDispose() => _clearing?.Dispose();

    void OnUsed()
    {
        PendingPoints.GrowCombo();
        if (_drops++ == 0)
        {
            Host.StartClock();
            Host.Analytics.TutorialStep("game_start");
        }
        Tutorial?.ReportDrops(_drops);
        Own(App.Clock.Game.After(CheckDelay, CheckSlots));
    }

    void CheckSlots()
    {
        if (IsOver) return;
        if (_slots.AreEmpty)
        {
            _waveNumber++;
            Spawn();
        }
        Scene.Slots.Update();
        // While the field is being cleared, it is full on purpose, so the game isn't over.
        if (IsLocked || !_slots.AreStuck(Field)) return;
        if (Settings.FieldClearEnabled) ClearField();
        else End("Blocks/GameOver.NoPlace", Clips.GameLost);
    }

    void Spawn()
    {
        if (Tutorial is not null && _waveNumber == BlocksTutorial.WaveCount)
        {
            EndTutorial(Tutorial);
            return;
        }
        var wave = Tutorial?.Next(_waveNumber) ?? _waveGenerator.Next(_waveNumber);
        for (var slot = 0; slot < Slots.Count; slot++)
        {
            if (wave.Bonuses[slot] is { } bonus) Put(bonus, slot);
            if (wave.Figures[slot] is { } figure) Put(figure, slot);
        }
    }

    async void EndTutorial(BlocksTutorial tutorial)
    {
        IsLocked = true;
        await WhileAlive(tutorial.EndAsync());
        tutorial.Dispose();
        Tutorial = null;
        IsLocked = false;
        Spawn();
    }

    void ClearField()
    {
        IsLocked = true;
        Scene.Slots.Release();
        PendingPoints.EndCombo();
        App.Sounds.PlayOnce(Clips.FieldClear);
        Host.Analytics.GameBlocksClearField(++_fieldClears);
        _clearing = new FieldClearing(this, Settings.FieldClearDuration, () =>
        {
            IsLocked = false;
            Scene.Slots.Update();
        });
    }

    void End(string reason, Clip sound)
    {
        if (IsOver) return;
        IsLocked = true;
        _clearing?.Dispose();
        // A bonus that is being dragged still takes effect, as the last drop.
        Scene.Slots.Release();
        IsOver = true;
        Host.FinalizeScore();
        App.Sounds.PlayOnce(sound);
        Scene.Messages.ShowEnd(Translate(reason), () =>
        {
            PendingPoints.ScoreAll();
            AddSummary();
            Host.End();
        });
    }

    void AddSummary()
    {
        if (LinesCleared > 0) Host.Summary.Add(("Blocks/Story.Lines", $"{LinesCleared}"));
        if (Scene.Combo.Best > 0) Host.Summary.Add(("Blocks/Story.Combo", $"x{Scene.Combo.Best}"));
    }

    void Leave(bool hasGivenUp)
    {
        PendingPoints.ScoreAll();
        Host.Stats["waves_count"] = _waveNumber + 1;
        Host.Stats["figures_count"] = _drops;
        Host.Stats["result"] = hasGivenUp ? "quit" : "end";
    }
}
