@echo off
node "%~dp0publish-server.mjs"
