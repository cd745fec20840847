#!/usr/bin/python3
"""The window that WebKit's driver steers: no toolbar, so that it can be as narrow as a phone."""
import gi

gi.require_version("Gtk", "3.0")
gi.require_version("WebKit2", "4.1")
from gi.repository import Gtk, WebKit2

context = WebKit2.WebContext.new_ephemeral()
context.set_automation_allowed(True)
context.set_preferred_languages(["fr-FR"])

# Safari's rule: a sound plays only straight after a tap.
policies = WebKit2.WebsitePolicies(autoplay=WebKit2.AutoplayPolicy.ALLOW_WITHOUT_SOUND)
view = WebKit2.WebView(
    web_context=context, is_controlled_by_automation=True, website_policies=policies
)


def offer_view(_context, session):
    session.set_application_info(WebKit2.ApplicationInfo())
    session.connect("create-web-view", lambda *_: view)


context.connect("automation-started", offer_view)
window = Gtk.Window(decorated=False)
window.set_default_size(375, 812)
window.add(view)
window.show_all()
Gtk.main()
