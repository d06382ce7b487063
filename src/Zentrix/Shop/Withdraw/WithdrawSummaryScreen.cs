using Velkor.Engine.Text;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>The last step before a withdrawal: shows the balance and limits, and asks for the amount and destination.</summary>
sealed class WithdrawSummaryScreen : AppScreen
{
    readonly Session _session;
    readonly Withdrawals _flow;
    readonly IReadOnlyList<WithdrawMethod> _methods;
    readonly Node[] _accounts;
    readonly Tabs _tabs;
    readonly Label _balance = Line("", Styles.Strong);
    readonly Label _bonus = Line("", Styles.Strong);
    readonly Label _available = Line("", Styles.Strong);
    readonly Label _total = Line("", Styles.Title);
    readonly FormField _amount = FormField("WithdrawSummary.Amount");
    readonly Button _withdraw = MainButton("WithdrawSummary.Withdraw", "check");
    int _method;

    // 0 until the server has sent the amount.
    decimal _withdrawable;

    public WithdrawSummaryScreen(Session session, Withdrawals flow, WithdrawMethod method)
    {
        (_session, _flow, _methods) = (session, flow, flow.Methods);
        _method = flow.Methods.ToList().IndexOf(method);
        _accounts = [.. _methods.Select(_ => Column().Gap(Spacing.Small))];
        _tabs = new([.. _methods.Select((method, i) => ($"WithdrawMethod.{method}.Name", BuildPage(i)))]);
        _tabs.Open(_method);
        _tabs.Chosen += ChooseMethod;
        _amount.Input.Accepts = letter => char.IsAsciiDigit(letter) || letter is '.' or ',';
        _amount.Input.MaxLength = 10;
        _amount.Rule = Validate;
        _amount.Input.Changed += _ => Check();
        // Enter keeps the focus, so that further input isn't lost.
        _amount.Input.Submitted += _ => _amount.Input.Focus();
        _withdraw.Clicked += Withdraw;
        CloseButton = IconButton("close");

        var sums = Column(
                AmountRow.Build("Wallet.Balance", _balance), AmountRow.Build("Wallet.Bonus", _bonus),
                AmountRow.Build("Wallet.Withdrawable", _available, Palette.GoldLight),
                AmountRow.Build("WithdrawSummary.Minimum", Amounts.Money(flow.MinAmount)))
            .Gap(Spacing.Small).Pad(Spacing.Medium).On(Surfaces.Well);
        FullScreen(
                Column(
                    PageHeader(Fit(Term("WithdrawSummary.Title", Styles.Title)).Grow(), CloseButton),
                    Column(Card(sums, _amount, AmountRow.Build("WithdrawSummary.Total", _total, Palette.GoldLight)), Card(_tabs.Grow(), _withdraw).Grow())
                        .Gap(Spacing.Medium).Pad(new(Spacing.Side, Spacing.Small, Spacing.Side, Spacing.Side)).Grow()).Fill())
            .With(new RiseIn()).Named("WithdrawSummary").Add(this);
        ShowAccounts();
        Node.Own(session.Wallet.Cash.Subscribe(cash =>
        {
            _balance.Text = Amounts.Money(cash);
            CheckLimits();
        }));
    }

    protected override async void OnStart()
    {
        _amount.Input.Focus();
        // Without the withdrawable amount, the player can't request a withdrawal.
        if (!await TryFetchAmountsAsync()) Close();
    }

    async Task<bool> TryFetchAmountsAsync()
    {
        if (await WhileAlive(_flow.Requests.FetchAmountsAsync()) is not { } amounts) return false;
        _withdrawable = amounts.Withdrawable;
        (_bonus.Text, _available.Text) = (Amounts.Money(amounts.Bonus), Amounts.Money(amounts.Withdrawable));
        CheckLimits();
        return true;
    }

    /// <summary>Validates the amount again after a change of the balance.</summary>
    void CheckLimits()
    {
        _amount.Error = _amount.Text == "" ? null : Validate(_amount.Text);
        Check();
    }

    string? Validate(string text)
    {
        if (!AmountText.TryRead(text, out var amount) || amount <= 0) return "WithdrawSummary.NoSum";
        if (amount < _flow.MinAmount) return "WithdrawSummary.TooLittle";
        var maximum = Math.Min(_withdrawable, (decimal)_session.Wallet.Cash.Value);
        return amount > maximum ? "WithdrawSummary.TooMuch" : null;
    }

    void Check()
    {
        AmountText.TryRead(_amount.Text, out var amount);
        _total.Text = Amounts.Money(amount);
        _withdraw.Interactable = _amount.IsValid;
    }

    /// <summary>Asks for the account details first if the player hasn't entered any for this method.</summary>
    async void ChooseMethod()
    {
        var method = _tabs.Current;
        if (_flow.Accounts.ContainsKey(_methods[method]) || await WhileAlive(_flow.EditAsync(_methods[method]))) _method = method;
        _tabs.Open(_method);
        ShowAccounts();
    }

    async Task EditAsync(int method)
    {
        if (await WhileAlive(_flow.EditAsync(_methods[method]))) ShowAccounts();
    }

    /// <summary>Continues even if the screen is closed meanwhile, because the player must see the result.</summary>
    async void Withdraw()
    {
        if (!AmountText.TryRead(_amount.Text, out var amount)) return;
        _withdraw.Interactable = false;
        var result = await _flow.Requests.SendAsync(_flow.Accounts[_methods[_method]], amount);
        // Also closes if the result is unknown: the player should check the wallet before trying again.
        if (result != WithdrawResult.Refused) Close();
        else await TryFetchAmountsAsync();
        Check();
    }

    Node BuildPage(int method)
    {
        var edit = TextButton("WithdrawSummary.Edit").OnClick(() => EditAsync(method));
        var fees = _methods[method] == WithdrawMethod.PayPal ? WithdrawPage.FeesButton(_session) : null;
        return Scroll(Column(_accounts[method], edit, fees).Gap(Spacing.Small).FitHeight()).Node;
    }

    void ShowAccounts()
    {
        for (var i = 0; i < _methods.Count; i++)
        {
            foreach (var row in _accounts[i].Children.ToList()) row.Destroy();
            foreach (var (term, text) in _flow.Accounts.GetValueOrDefault(_methods[i])?.Details ?? [])
            {
                // Never shortened, so that the player can check every character: a wrong one would send the money to someone else.
                var value = Paragraph("", Styles.Strong with { Horizontal = HorizontalAlignment.Right });
                value.SetPlain(text);
                Row(Fit(Term(term, Styles.Body.In(Palette.Soft))), value.Grow()).Gap(Spacing.Medium).Named(term).SetParent(_accounts[i]);
            }
        }
    }
}
